namespace Kettlorum.Game.Machines;

/// <summary>
/// This part handles breakdowns and repairs. Machines break now and then. The player repairs them by tapping them, and
/// the cook doesn't have to go there.
/// </summary>
public partial class Machine
{
    const string BrokenHelp = "help_machine_broken";
    static readonly string[] sound_repair = ["repair-hit-1", "repair-hit-2", "repair-hit-3"];

    RandomBox broken_box = new(0, 0);
    bool is_broken;
    bool is_fixing;

    /// <summary>
    /// True for a moment after a repair. During this time, taps are ignored, because the player may have tapped once
    /// too often, and doesn't mean to send the cook there.
    /// </summary>
    bool is_broken_delay;

    public bool IsBroken => is_broken;

    /// <summary>
    /// Draws at random whether the machine breaks. The day is only checked after the draw, so that a draw is used up
    /// even on the first days, on which nothing can break yet.
    /// </summary>
    void DrawBreakdown()
    {
        if (IsBreakable && broken_box.Pick() && GameConfig.Can_Fail_Spot(spot_id))
            Broke(sfx: true);
    }

    bool IsBreakable => !restock_on_start && Get<Stats>()?.GetStat(StatId.BrokenChance) is { base_value: > 0 };

    /// <summary>
    /// Breaks the machine at the start of a day on which all machines begin broken. Only the first of them makes a
    /// sound.
    /// </summary>
    void InitForceBreak()
    {
        if (!Owner.HasModifier(ModifierIds.MachineBreak) || !IsBreakable)
            return;
        var pranks = ModifiersInGameManager.Current;
        Broke(sfx: pranks is not { sound_played: true });
        pranks?.sound_played = true;
    }

    private protected virtual bool IsBreakingAllowed =>
        TutorialManager.Current is not { is_active: true }
        && GenericLogic.instance.MayI(GenericLogic.MayIId.MachineBroken);

    /// <summary>
    /// True if a tap repairs the machine. If a broken machine still holds portions, a tap sends the cook to take one
    /// instead.
    /// </summary>
    private protected virtual bool NeedsRepair => is_broken && GetRemainingStock() == 0;

    /// <summary>How often this machine breaks compared with others: 2 means twice as often.</summary>
    public float breaks_often = 1;

    void PrepareBreakdownDraws(Stats stats)
    {
        var chance = stats.GetStat(StatId.BrokenChance)?.Value ?? 0;
        broken_box = BreakdownDraws(float.IsInfinity(chance) ? 0 : (int)(chance / breaks_often));
    }

    /// <summary>
    /// Creates the random draws that decide after each run whether the machine breaks. Of every 2 × <paramref
    /// name="chance"/> runs, one ends with a breakdown, but never one of the first two.
    /// </summary>
    private protected virtual RandomBox BreakdownDraws(int chance) => new(1, 2 * chance, grace_items: 2);

    public void Broke(bool sfx)
    {
        if (!IsBreakingAllowed)
            return;
        is_broken = true;
        broken_tip?.Show();
        ani.Set("isBroken", true);
        EffectsManager.instance.AddEffect(EffectId.MachineBroke, Middle);
        if (sfx)
            Owner.PlayFx("machine-broke");
        TutorialManager.Current?.ShowHelp(BrokenHelp, Object.Position + GetCenter());
    }

    public override void OnPokeClicked()
    {
        if (GenericLogic.Current is { IsRunning: true } && NeedsRepair)
            Repair();
        else if (!is_broken_delay)
            base.OnPokeClicked();
    }

    void Repair()
    {
        PlayerManager.ConsumeTap();
        if (is_fixing)
            return;
        is_fixing = true;
        EffectsManager.instance.AddEffect(EffectId.RouterHit, Middle + new Vector2(-50, 25));
        After(.2f, DoPlashPlash);
        After(.6f, DoPlashPlash);
        After(.8f, Fix);
    }

    /// <summary>Shows one of the blows with which a machine is repaired, and plays its sound.</summary>
    void DoPlashPlash()
    {
        var punch = broken_punch_asset
            ? new Vector2(Chance.Shared.NextFloat(.1f, .3f), -Chance.Shared.NextFloat(.1f, .3f))
            : default;
        Object.PunchScale(punch, .2f, vibrato: 5).Delay(.15f);
        EffectsManager.instance.AddEffect(EffectId.MachineBroke, Middle);
        PlayHit();
    }

    /// <summary>Plays the sound of a blow. The wifi router uses it, too.</summary>
    internal static void PlayHit() =>
        SoundManager.instance.PlayFx(sound_repair[Chance.Shared.Next(sound_repair.Length)]);

    void Fix()
    {
        is_broken_delay = true;
        is_broken = is_fixing = false;
        broken_tip?.Hide();
        ani.Set("isBroken", false);
        EffectsManager.instance.AddEffect(EffectId.MachineFix, Middle);
        After(.5f, FixDelay);
        SoundManager.instance.PlayFx("machine-fix");
        TutorialManager.Current?.HideHelp(BrokenHelp);
        AutoTriggerProd(false);
        After(.1f, RefreshTip);
    }

    void FixDelay() => is_broken_delay = false;
}
