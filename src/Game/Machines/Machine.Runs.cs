namespace Kettlorum.Game.Machines;

/// <summary>This part controls the machine's runs: how long a run takes, and how many portions it makes.</summary>
public partial class Machine
{
    const float SecondsWithoutRecipe = 8;
    const float SecondsInLessons = 2;

    /// <summary>The time at which the current run ends, in game time, which stops during a pause.</summary>
    double production_checkpoint;

    /// <summary>The length of the current run, in seconds.</summary>
    float runSeconds;

    /// <summary>How many seconds of the current run have passed.</summary>
    float t_acum;

    /// <summary>True once the current run has ended, even if the animator is still in its "production" state.</summary>
    bool flag_production_done;

    /// <summary>The fraction by which buffs shorten each run (cooldown reduction), from 0 to 1.</summary>
    public float CDR { get; set; }

    /// <summary>Seconds until the current run ends.</summary>
    public float SecondsLeft => (float)(production_checkpoint - Time.Now);

    private protected virtual float ProdTime =>
        product is null ? (1 - CDR) * SecondsWithoutRecipe
        : TutorialManager.Current is { is_active: true, IsFastLevel: false } ? SecondsInLessons
        : product.GetProdTime(level) * (1 - CDR);

    protected virtual void OnProductionEnter(StateInfo stateInfo)
    {
        StartClock();
        if (runSeconds > 0)
        {
            if (!production_is_loop)
                SetPace(stateInfo.Length / runSeconds);
            Timer.Show();
        }
        PlayRunSounds();
        TutorialManager.Current?.CheckCondition("machine_poke");
    }

    void StartClock()
    {
        runSeconds = ProdTime;
        t_acum = 0;
        flag_production_done = false;
        production_checkpoint = Time.Now + runSeconds;
    }

    protected override void Step()
    {
        foreach (var modifier in machine_modifiers)
            modifier.UpdateLogic();
        if (state == MachineStates.Production)
            UpdateRun();
        foreach (var module in modules)
            module.Render(state);
    }

    void UpdateRun()
    {
        t_acum += Time.Delta;
        MuteAfterHours();
        Timer.UpdateTime(runSeconds == 0 ? 1 : Math.Min(1, t_acum / runSeconds));
        if (production_checkpoint < Time.Now && !flag_production_done)
            OnProductionDone();
    }

    /// <summary>Called when a run has ended. Fills the machine with portions.</summary>
    protected virtual void OnProductionDone() => FinishRun(Production[prod_index].GetCapacity(level));

    protected void FinishRun(int portions)
    {
        flag_production_done = true;
        SetStock(portions);
        SetFlag("isDone", true);
        ShowStock();
        TutorialManager.Current?.CheckCondition("machine_ready");
    }

    void ShowStock()
    {
        carry?.UngrabAll();
        if (carry_on_output)
            FillDisplay(Output);
    }

    protected virtual void OnProductionExit()
    {
        if (!production_is_loop)
            SetPace(1);
    }

    /// <summary>If a buff has just reduced the time of a run to nothing, ends the current run immediately.</summary>
    void OnStatChanged(Stats.StatDTO stat)
    {
        if (stat.id != StatId.ProductionCDR)
            return;
        CDR = Math.Clamp(stat.Value, 0, 1);
        if (CDR < 1 || state != MachineStates.Production || flag_production_done)
            return;
        production_checkpoint = Time.Now;
        OnProductionDone();
    }

    /// <summary>Fills the machine with portions without a run.</summary>
    public void Restock()
    {
        SetStock(Production[prod_index].GetCapacity(level));
        // A machine that already holds portions stays in its "done" state.
        SetFlag("isRestock", state != MachineStates.Done);
        product = FindProduction("None");
        ShowStock();
    }

    /// <summary>True for a tray, which is full at the start of the day and is refilled when a cook uses it.</summary>
    bool IsTray => restock_on_start && automatic_prod && !auto_trigger_prod;

    /// <summary>
    /// Refills the trays when the player gets extra time, if the goal of the day is to serve every guest or to reach a
    /// combo. With empty trays, the player couldn't use the extra time.
    /// </summary>
    void CheckTrackEvent(string eventID, string stateID)
    {
        if (
            (eventID, stateID) != (TrackerEventManager.EXTRA_TIME_ID, TrackerEventManager.UNLOCK_STATE)
            || !GameConfig.SceneHasMoreTimeRules()
        )
            return;
        if (
            GameConfig
                .GetSceneMoreTimeRules()
                .Any(static rule => rule is ModifierIds.EverybodyServed or ModifierIds.ComboTarget)
        )
            Restock();
    }

    public virtual void SetAutoTriggerProd(bool val) => auto_trigger_prod = val;

    public void AutoTriggerProd(bool force)
    {
        if (
            !force && !auto_trigger_prod
            || is_broken
            || state is not (MachineStates.Normal or MachineStates.Idle)
            || FindProduction("None") is not { } found
        )
            return;
        product = found;
        OnNormalPoke(tip_player);
    }

    /// <summary>
    /// Restarts the current run, even if its dish is already done. Used when the player gets extra time on a day on
    /// which dishes can burn.
    /// </summary>
    public void ResetTimeProductionBurnedRule()
    {
        if (state is not (MachineStates.Production or MachineStates.Done))
            return;
        SetStock(0);
        Signal("isPoke");
        state = MachineStates.Production;
        last_state = MachineStates.Done;
        StartClock();
    }

    /// <summary>
    /// While a recorded match is replayed, puts the machine into the state that it had when the recorded cook used it.
    /// </summary>
    void ResyncProdTime()
    {
        if (Owner.PeekNextRecordedPoke(Object.Name) is not { } recorded)
            return;
        switch (recorded.MacState, state)
        {
            case (MachineStates.Production, MachineStates.Done):
                // The recorded cook had to wait for the dish, but in the replay, it's already done. So the cook must
                // not wait.
                recorded.MacState = MachineStates.Done;
                recorded.MacLock = false;
                recorded.MacProdDT = SecondsLeft;
                recorded.IgnoreCarry = true;
                break;
            case (MachineStates.Production, MachineStates.Production):
                production_checkpoint = Time.Now + recorded.MacProdDT;
                break;
            case (MachineStates.Done, MachineStates.Production):
                production_checkpoint = Time.Now + recorded.MacProdDT;
                if (!flag_production_done)
                    OnProductionDone();
                state = MachineStates.Done;
                break;
            case (MachineStates.Normal, MachineStates.Done) when !automatic_prod:
                state = MachineStates.Normal;
                break;
        }
    }
}
