namespace Kettlorum.Game.Machines;

/// <summary>How long a run takes, and what it yields.</summary>
public partial class Machine
{
    const float SecondsWithoutRecipe = 8;
    const float SecondsInLessons = 2;

    /// <summary>When the run ends, in game time, which a pause stops.</summary>
    double production_checkpoint;

    /// <summary>How many seconds the run takes, and how many are over.</summary>
    float runSeconds;
    float t_acum;

    /// <summary>The run is over, though the animator may not have noticed yet.</summary>
    bool flag_production_done;

    public float CDR { get; set; }

    /// <summary>Seconds until the run ends, as the clock over the machine shows them.</summary>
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
        foreach (var rule in machine_modifiers)
            rule.UpdateLogic();
        if (state == "production")
            Work();
        foreach (var module in modules)
            module.Render(state);
    }

    void Work()
    {
        t_acum += Time.Delta;
        HushAfterHours();
        Timer.UpdateTime(runSeconds == 0 ? 1 : Math.Min(1, t_acum / runSeconds));
        if (production_checkpoint < Time.Now && !flag_production_done)
            OnProductionDone();
    }

    /// <summary>The portions are ready.</summary>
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

    /// <summary>A machine that needs no time any more is done with what it has begun.</summary>
    void OnStatChanged(Stats.StatDTO stat)
    {
        if (stat.id != StatId.ProductionCDR)
            return;
        CDR = Math.Clamp(stat.Value, 0, 1);
        if (CDR < 1 || state != "production" || flag_production_done)
            return;
        production_checkpoint = Time.Now;
        OnProductionDone();
    }

    /// <summary>Full, without a run.</summary>
    public void Restock()
    {
        SetStock(Production[prod_index].GetCapacity(level));
        // One that has something ready stays as it is.
        SetFlag("isRestock", state != "done");
        product = FindProduction("None");
        ShowStock();
    }

    /// <summary>Stands full at the day's start and is refilled by whoever taps it.</summary>
    bool IsTray => restock_on_start && automatic_prod && !auto_trigger_prod;

    /// <summary>Where no guest may be lost or no combo broken, extra time would be worth nothing with empty trays.</summary>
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
                .Any(static rule => rule is DayRules.EverybodyServed or DayRules.ComboTarget)
        )
            Restock();
    }

    public virtual void SetAutoTriggerProd(bool val) => auto_trigger_prod = val;

    public void AutoTriggerProd(bool force)
    {
        if (
            !force && !auto_trigger_prod
            || is_broken
            || state is not ("normal" or "idle")
            || FindProduction("None") is not { } found
        )
            return;
        product = found;
        OnNormalPoke(tip_player);
    }

    /// <summary>What waits to burn is cooked again from the start.</summary>
    public void ResetTimeProductionBurnedRule()
    {
        if (state is not ("production" or "done"))
            return;
        SetStock(0);
        Signal("isPoke");
        state = "production";
        last_state = "done";
        StartClock();
    }

    /// <summary>A recorded match goes on as it went: the machine is as far as it was when the recorded cook came.</summary>
    void ResyncProdTime()
    {
        if (Owner.PeekNextRecordedPoke(Object.Name) is not { } recorded)
            return;
        switch (recorded.MacState, state)
        {
            case ("production", "done"):
                // Whoever waited for it then need not wait now.
                recorded.MacState = "done";
                recorded.MacLock = false;
                recorded.MacProdDT = SecondsLeft;
                recorded.IgnoreCarry = true;
                break;
            case ("production", "production"):
                production_checkpoint = Time.Now + recorded.MacProdDT;
                break;
            case ("done", "production"):
                production_checkpoint = Time.Now + recorded.MacProdDT;
                if (!flag_production_done)
                    OnProductionDone();
                state = "done";
                break;
            case ("normal", "done") when !automatic_prod:
                state = "normal";
                break;
        }
    }
}
