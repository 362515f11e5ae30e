namespace Kettlorum.Game.Unused;

/// <summary>
/// A pager whose pages are only known at runtime. Call <see cref="ResetVariables"/>, then <see cref="AddPage"/> for
/// each page, <see cref="Initializated"/>, and finally <see cref="SwitchScreen.GotoSceenNow"/> with the first page to
/// show.
/// </summary>
public sealed class SwitchScreenDynamic : SwitchScreen
{
    readonly List<ScreenDTO> temp_screen = [];

    /// <summary>The parent of the dots that show the current page, or null to show no dots.</summary>
    public SceneObject? cont_dots;

    protected override void Started() { }

    public void ResetVariables()
    {
        foreach (var page in temp_screen)
            Pool.Return(page.screen);
        temp_screen.Clear();
        dots?.Object.Destroy();
        screens = [];
        dots = null;
        CurrentIndex = -1;
    }

    public SceneObject AddPage(string id, Template page)
    {
        var copy = Pool.Of(page).Rent(cont_screens, new(ScreenSize * temp_screen.Count, 0));
        temp_screen.Add(new(id, copy));
        return copy;
    }

    public void Initializated()
    {
        screens = [.. temp_screen];
        if (cont_dots is not null)
        {
            cont_dots.Box().Dots(screens.Count).Get(out PageDots made);
            dots = made;
        }
        Init();
    }
}
