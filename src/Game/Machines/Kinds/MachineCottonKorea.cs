namespace Kettlorum.Game.Machines;

/// <summary>
/// Makes one stick of candyfloss after another, until there's no more room for them. Meanwhile, cooks can already take
/// sticks. The machine starts by itself, so the player gets the most out of it by emptying it often.
/// </summary>
/// <remarks>The trigger "isDoneQuaZero" makes the animator start with the next stick.</remarks>
public sealed class MachineCottonKorea : Machine
{
    const float LessonSeconds = 3;

    /// <summary>
    /// The pictures of all sticks for which the machine has room. Only those of finished sticks are visible.
    /// </summary>
    public List<SceneObject> manual_quas = [];

    bool HasRoom => GetRemainingStock() < Production[prod_index].GetCapacity(Level);

    private protected override float ProdTime =>
        TutorialManager.Current is { is_active: true } ? LessonSeconds : base.ProdTime;

    private protected override RandomBox BreakdownDraws(int chance) => new(1, chance, grace_items: 2);

    private protected override bool IsBreakingAllowed =>
        TutorialManager.Current is null or { is_active: false, is_help_enabled: true }
        && GenericLogic.instance.MayI(GenericLogic.MayIId.MachineBroken);

    /// <summary>
    /// True while the machine is broken, even if it still holds some sticks. Unlike other machines, it can be repaired
    /// before it's empty.
    /// </summary>
    private protected override bool NeedsRepair => IsBroken;

    /// <summary>Hands out a stick instead of starting a run, which only the machine itself can do.</summary>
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
