namespace Kettlorum.Game.Unused;

/// <summary>
/// One whose pages are known only later: <see cref="ResetVariables"/>, then <see cref="AddPage"/> for each, <see cref="Initializated"/>, and
/// <see cref="SwitchScreen.GotoSceenNow"/> to the one to begin with.
/// </summary>
public sealed class SwitchScreenDynamic : SwitchScreen
{
    readonly List<ScreenDTO> temp_screen = [];

    /// <summary>Where the dots stand. Null: there are none.</summary>
    public SceneObject? cont_dots;

    protected override void Started() { }

    public void ResetVariables()
    {
        foreach (var page in temp_screen)
            Pool.GiveBack(page.screen);
        temp_screen.Clear();
        dots?.Object.Destroy();
        screens = [];
        dots = null;
        CurrentIndex = -1;
    }

    public SceneObject AddPage(string id, Template page)
    {
        var copy = Pool.Of(page).Take(cont_screens, new(ScreenSize * temp_screen.Count, 0));
        temp_screen.Add(new(id, copy));
        return copy;
    }

    public void Initializated()
    {
        screens = [.. temp_screen];
        if (cont_dots is not null)
        {
            cont_dots.Box().Dots(screens.Count).Keep(out PageDots made);
            dots = made;
        }
        Init();
    }
}
