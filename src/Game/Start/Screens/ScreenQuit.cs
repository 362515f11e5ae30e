namespace Kettlorum.Game.Start;

/// <summary>Says goodbye to the player, and then closes the window.</summary>
public sealed class ScreenQuit : Component
{
    protected override void Created()
    {
        var (farewell, _) = BootPicture.Build(Object, "quit_bye");
        farewell.LetterSize = 44;
        farewell.Object.Y = -214;
    }

    protected override void Started() => CurtainManager.instance.onCurtainOpen += OnCurtainOpen;

    protected override void Destroyed()
    {
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
    }

    static void OnCurtainOpen() => Window.Close();
}
