namespace Kettlorum.Game.Day;

/// <summary>
/// Stores taps that come too early, while "Ready?" is on the screen or the pause menu fades out, and replays them once
/// the day runs.
/// </summary>
sealed class EarlyTaps : Component
{
    readonly List<Vector2> taps = [];

    /// <summary>
    /// True if the popups were already closing in the previous frame. A quick click can be pressed and released within
    /// one frame, and the one that closes the pause menu must not send the cook anywhere.
    /// </summary>
    bool wasFading;

    protected override void Step()
    {
        if (GenericLogic.Current is { IsRunning: true } && PopupManager.instance.CountPopups() == 0)
            Repeat();
        else if (Pointer.WasPressed && IsMeantForDay)
            taps.Add(Pointer.PressedAt);
        wasFading = IsFading;
    }

    static bool IsDayAhead =>
        CurtainManager.instance.State == UiCurtain.OPENED
        && GenericLogic.Current is GameLogicSeats { is_game_over: false }
        && TutorialManager.Current is not { is_active: true };

    /// <summary>
    /// True if the current press is meant for the day. A double click that closes the pause menu must not send the cook
    /// anywhere.
    /// </summary>
    bool IsMeantForDay => IsDayAhead && (wasFading && IsFading ? !Pointer.IsDoubleClick : !Pointer.IsOverInterface);

    /// <summary>True if every open popup is already closing, so that taps can't be meant for them any more.</summary>
    static bool IsFading =>
        PopupManager.instance.AllCurrentPopups is { Count: > 0 } popups
        && popups.All(static popup => popup.GetState() == UiPopup.EXITING);

    /// <summary>
    /// Replays the taps in order, and then moves the pointer back to where it was. This takes several frames, because
    /// the pointer handles only one tap per frame.
    /// </summary>
    void Repeat()
    {
        if (taps.Count == 0)
            return;
        var pointerPosition = Pointer.Position;
        Pointer.ForgetFirstPress();
        foreach (var tap in taps)
        {
            Pointer.ReportPress(tap);
            Pointer.ReportRelease(tap);
        }
        Pointer.ReportMove(pointerPosition);
        taps.Clear();
    }
}
