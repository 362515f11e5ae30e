namespace Kettlorum.Game.Day;

/// <summary>Whoever taps while it says "Ready?", or while a pause fades, has his errands done as soon as the day goes on.</summary>
sealed class EarlyTaps : Component
{
    /// <summary>The second half of a double click lies no further from the first.</summary>
    const float SamePlace = 8;

    readonly List<Vector2> taps = [];

    /// <summary>Where and when the pointer went down last.</summary>
    (Vector2 Place, double At) latest;

    protected override void Step()
    {
        if (GenericLogic.Current is { IsRunning: true } && PopupManager.instance.CountPopups() == 0)
            Repeat();
        else if (Pointer.WasPressed && IsMeantForDay)
            taps.Add(Pointer.PressedAt);
        if (Pointer.WasPressed)
            latest = (Pointer.PressedAt, Time.RealNow);
    }

    static bool IsDayAhead =>
        CurtainManager.instance.State == UiCurtain.OPENED
        && GenericLogic.Current is GameLogicSeats { is_game_over: false }
        && TutorialManager.Current is not { is_active: true };

    bool IsMeantForDay => IsDayAhead && (IsFading ? !IsSecond : !Pointer.IsOverInterface);

    /// <summary>Who closes a pause by a double click does not send his cook there.</summary>
    bool IsSecond =>
        Time.RealNow - latest.At < DoubleClick.Seconds && Vector2.Distance(Pointer.PressedAt, latest.Place) < SamePlace;

    /// <summary>What still lies over the day is on its way out, and nobody can mean it any more.</summary>
    static bool IsFading =>
        PopupManager.instance.AllCurrentPopups is { Count: > 0 } popups
        && popups.All(static popup => popup.GetState() == UiPopup.EXITING);

    /// <summary>Makes the taps again in their order, one in a frame. Then the hand is where it was.</summary>
    void Repeat()
    {
        if (taps.Count == 0)
            return;
        var hand = Pointer.Position;
        foreach (var tap in taps)
        {
            Pointer.ReportPress(tap);
            Pointer.ReportRelease(tap);
        }
        Pointer.ReportMove(hand);
        taps.Clear();
    }
}
