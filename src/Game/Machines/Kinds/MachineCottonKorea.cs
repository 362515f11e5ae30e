namespace Kettlorum.Game.Machines;

/// <summary>
/// Spins one stick of candyfloss after another until there is no room for more. Cooks can take them in the meantime.
/// The machine starts by itself, so it makes the most if it is emptied often.
/// </summary>
/// <remarks>The trigger "isDoneQuaZero" makes the animator begin the next stick.</remarks>
public sealed class MachineCottonKorea : Machine
{
    const float LessonSeconds = 3;

    /// <summary>All sticks that fit on the machine. Only those that are ready are visible.</summary>
    public List<SceneObject> manual_quas = [];

    bool HasRoom => GetRemainingStock() < Production[prod_index].GetCapacity(Level);

    private protected override float ProdTime =>
        TutorialManager.Current is { is_active: true } ? LessonSeconds : base.ProdTime;

    private protected override RandomBox BreakdownDraws(int chance) => new(1, chance, grace_items: 2);

    private protected override bool IsBreakingAllowed =>
        TutorialManager.Current is null or { is_active: false, is_help_enabled: true }
        && GenericLogic.instance.MayI(GenericLogic.MayIId.MachineBroken);

    /// <summary>
    /// True while the machine is broken, even if there are sticks left. It can't make any more until it is repaired.
    /// </summary>
    private protected override bool NeedsRepair => IsBroken;

    /// <summary>Hands out a stick. Only the machine itself starts a run.</summary>
    private protected override void StartRun(Player player) => OnDonePoke(player);

    private protected override bool WaitForRunEnd(Player player, float secondsLeft)
    {
        if (GetRemainingStock() == 0)
            return base.WaitForRunEnd(player, secondsLeft);
        OnDonePoke(player);
        return false;
    }

    protected override void OnDonePoke(Player player)
    {
        if (GetRemainingStock() > 0)
            base.OnDonePoke(player);
    }

    protected override void OnProductionDone() => FinishRun(GetRemainingStock() + 1);

    protected override void OnDoneEnter()
    {
        base.OnDoneEnter();
        GoOn();
    }

    protected override void OnGrab() => GoOn();

    void GoOn()
    {
        if (HasRoom)
            Signal("isDoneQuaZero");
    }

    protected override void OnQuaChange()
    {
        var sticks = GetRemainingStock();
        if (sticks < 0 || sticks > manual_quas.Count)
            MyLogger.LogWarning($"{this} can only show {manual_quas.Count} sticks, but it has {sticks}.");
        for (var i = 0; i < manual_quas.Count; i++)
            manual_quas[i].Active = i < sticks;
    }
}
