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

    protected override void Started()
    {
        RealTimer.instance.onTick += UpdateBar;
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
        UpdateBar();
    }

    protected override void Destroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= UpdateBar;
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupStateEnter;
    }

    void OnPopupStateEnter(PopupId popup, string state) => UpdateBar();

    /// <summary>
    /// Hides the bar while a popup is open, because each popup decides for itself which currencies are visible.
    /// </summary>
    void UpdateBar() =>
        barOverrider.IsOn =
            GlobalEventManager.instance.GetEvent()?.IsMultiplierActive() == true
            && PopupManager.instance.CountPopups() == 0;
}
