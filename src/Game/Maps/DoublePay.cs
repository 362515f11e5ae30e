namespace Kettlorum.Game.Maps;

/// <summary>
/// Shows how much of the season's currency the player has and, below it, for how long they still earn twice as much of
/// it. Only visible during that time.
/// </summary>
sealed class DoublePay : Component
{
    HudBalanceOverrider barOverrider = null!;

    protected override void Created() =>
        barOverrider = Object.Add(
            new HudBalanceOverrider { IsOn = false, event_bar_visibility = HudBalanceOverrider.OverrideMode.Show }
        );

    /// <summary>
    /// Hides the bar while a popup is open, because each popup decides for itself which currencies are visible.
    /// </summary>
    protected override void Step() =>
        barOverrider.IsOn =
            GlobalEventManager.instance.GetEvent()?.IsMultiplierActive() == true && !PopupManager.instance.HasWindows;
}
