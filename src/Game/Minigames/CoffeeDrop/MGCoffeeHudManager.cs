namespace Kettlorum.Game;

/// <summary>What the player sees of the coffee game around the board: how many chips are left, and the way out.</summary>
public sealed class MGCoffeeHudManager : GenericHudManager
{
    public static MGCoffeeHudManager instance => InScene<MGCoffeeHudManager>.Needed;

    public required HudLives hud_lives;

    protected override void Created() => Init();

    protected override void Started()
    {
        PopupManager.instance.onBack += Pause;
        Window.PutAway += OnPutAway;
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists) PopupManager.instance.onBack -= Pause;
        Window.PutAway -= OnPutAway;
    }

    internal static void Pause()
    {
        PopupManager.instance.ShowPopup(PopupId.SettingsGame);
        SoundManager.instance.PlayFx("ui-click");
    }

    static void OnPutAway(bool isAway)
    {
        if (!isAway) WelcomeBack();
    }
}
