namespace Kettlorum.Game.Machines;

/// <summary>Machines break now and then, and taps repair them. The cook has better things to do.</summary>
public partial class Machine
{
    const string BrokenHelp = "help_machine_broken";
    static readonly string[] sound_repair = ["repair-hit-1", "repair-hit-2", "repair-hit-3"];

    RandomBox broken_box = new(0, 0);
    bool is_broken;
    bool is_fixing;

    /// <summary>Just repaired: a tap too many is not meant for the cook.</summary>
    bool is_broken_delay;

    public bool IsBroken => is_broken;

    /// <summary>It is asked last whether it may, so that a machine that may not uses up its bad luck all the same.</summary>
    void DrawBreakdown()
    {
        if (CanBreak && broken_box.Pick() && GameConfig.Can_Fail_Spot(spot_id))
            Broke(sfx: true);
    }

    bool CanBreak => !restock_on_start && Get<Stats>()?.GetStat(StatId.BrokenChance) is { base_value: > 0 };

    /// <summary>On some days all machines begin broken. One crash is enough for all of them.</summary>
    void InitForceBreak()
    {
        if (!Owner.HasModifier(DayRules.MachineBreak) || !CanBreak)
            return;
        var pranks = ModifiersInGameManager.Current;
        Broke(sfx: pranks is not { sound_played: true });
        pranks?.sound_played = true;
    }

    private protected virtual bool MayBreak =>
        TutorialManager.Current is not { is_active: true }
        && GenericLogic.instance.MayI(GenericLogic.MayIId.MachineBroken);

    /// <summary>What it still holds can be taken first.</summary>
    private protected virtual bool NeedsRepair => is_broken && GetRemainingStock() == 0;

    /// <summary>So many times as often as others it breaks.</summary>
    public float breaks_often = 1;

    void TakeChanceOfBreaking(Stats stats)
    {
        var chance = stats.GetStat(StatId.BrokenChance)?.Value ?? 0;
        broken_box = LuckOf(float.IsInfinity(chance) ? 0 : (int)(chance / breaks_often));
    }

    /// <summary>The first two runs of each round always end well.</summary>
    private protected virtual RandomBox LuckOf(int chance) => new(1, 2 * chance, grace_items: 2);

    public void Broke(bool sfx)
    {
        if (!MayBreak)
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
        PlayerManager.TakeTap();
        if (is_fixing)
            return;
        is_fixing = true;
        EffectsManager.instance.AddEffect(EffectId.RouterHit, Middle + new Vector2(-50, 25));
        After(.2f, DoPlashPlash);
        After(.6f, DoPlashPlash);
        After(.8f, Fix);
    }

    /// <summary>A hit.</summary>
    void DoPlashPlash()
    {
        var knock = broken_punch_asset
            ? new Vector2(Chance.Shared.NextFloat(.1f, .3f), -Chance.Shared.NextFloat(.1f, .3f))
            : default;
        Object.PunchScale(knock, .2f, vibrato: 5).Delay(.15f);
        EffectsManager.instance.AddEffect(EffectId.MachineBroke, Middle);
        PlayHit();
    }

    /// <summary>Whatever is repaired sounds the same.</summary>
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
