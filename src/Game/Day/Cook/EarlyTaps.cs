namespace Kettlorum.Game;

/// <summary>Whoever taps while it says "Ready?" has his errands done as soon as the day begins.</summary>
sealed class EarlyTaps : Component
{
    readonly List<Vector2> taps = [];

    protected override void Created() => GenericLogic.onGameRun += Repeat;
    protected override void Destroyed() => GenericLogic.onGameRun -= Repeat;

    protected override void Step()
    {
        if (!Pointer.WasPressed || Pointer.IsOverInterface) return;
        if (CurtainManager.instance.State == UiCurtain.OPENED && TutorialManager.Current is not { is_active: true }) taps.Add(Pointer.PressedAt);
    }

    /// <summary>Makes the taps again in their order, one in a frame. Then the hand is where it was.</summary>
    void Repeat()
    {
        var hand = Pointer.Position;
        foreach (var tap in taps)
        {
            Pointer.ReportPress(tap);
            Pointer.ReportRelease(tap);
        }
        if (taps.Count > 0) Pointer.ReportMove(hand);
        Object.Destroy();
    }
}
