namespace Kettlorum.Game.Machines;

/// <summary>
/// This part reacts to the states that the model's animator enters, and sets the parameters of this animator and of the
/// additional ones in <see cref="ani_slaves"/>.
/// </summary>
public partial class Machine
{
    /// <summary>The state that the animator has entered last. Empty until it has entered one.</summary>
    protected string state { get; set; } = "";

    /// <summary>The state that the animator was in before <see cref="state"/>.</summary>
    string last_state = "";

    /// <summary>How many finished portions the machine holds.</summary>
    public int GetRemainingStock() => (int)ani.Number("doneQua");

    public virtual void OnEnterState(string name, Animator animator, StateInfo stateInfo)
    {
        if (IsOtherAnimator(animator))
            return;
        last_state = state;
        state = name;
        if (name == MachineStates.Normal)
            EnterNormal(animator, stateInfo);
        else if (name == MachineStates.Production)
            EnterProduction(stateInfo);
        else if (name == MachineStates.Done)
            EnterDone();
    }

    public void OnExitState(string name, Animator animator, StateInfo stateInfo)
    {
        if (IsOtherAnimator(animator))
            return;
        if (name == MachineStates.Normal)
            animator.Set("skipTime", 1);
        else if (name == MachineStates.Production)
            OnProductionExit();
    }

    /// <summary>Returns true if this isn't the animator of the model itself, but for example that of a door.</summary>
    bool IsOtherAnimator(Animator animator) => animator.Object.Name != ani.Object.Name;

    void EnterNormal(Animator animator, StateInfo stateInfo)
    {
        var isEmptied = last_state == MachineStates.Done;
        if (isEmptied)
        {
            DrawBreakdown();
            if (tip_player is not null)
                ProductTipThis(tip_player);
            foreach (var modifier in machine_modifiers)
                modifier.OnEnterStateNormalNF();
        }
        // The animator enters this state for the first time, so there's nothing to clear away. The animation for that
        // is skipped.
        else if (!stateInfo.Loops)
            animator.Set("skipTime", 100);
        foreach (var module in modules)
            module.OnNormalEnter();
        OnNormalEnter();
        if (isEmptied)
            AutoTriggerProd(false);
    }

    void EnterProduction(StateInfo stateInfo)
    {
        product_tip?.Hide();
        foreach (var module in modules)
            module.OnProductionEnter(product, stateInfo);
        OnProductionEnter(stateInfo);
    }

    void EnterDone()
    {
        foreach (var modifier in machine_modifiers)
            modifier.OnEnterStateDone();
        if (last_state == MachineStates.Done)
            return;
        if (tip_player is not null)
            ProductTipThis(tip_player);
        foreach (var module in modules)
            module.OnDoneEnter();
        OnDoneEnter();
    }

    protected virtual void OnNormalEnter()
    {
        Timer.Hide();
        SetFlag("isDone", false);
    }

    protected virtual void OnDoneEnter()
    {
        if (machine_modifiers.Count == 0 || product is null || GameConfig.DiscardBurnedProduct(product.string_output))
            Timer.Hide();
        ServeNextInLine();
        StopProductionSound();
        if (ani.Flag("isRestock"))
        {
            SetFlag("isRestock", false);
            return;
        }
        PlayDoneSounds();
        if (CDR == 1)
            EffectsManager.instance.AddEffect(EffectId.MachineFastDone, Middle);
    }

    /// <summary>
    /// Serves the next waiting cook, who can then go on. If a lesson has locked the machine in the meantime, only a
    /// cook who has already handed over the ingredient still gets the dish.
    /// </summary>
    void ServeNextInLine()
    {
        if (!player_queue.TryDequeue(out var next))
            return;
        if (IsPokeable || next.ignore_poke)
            OnDonePoke(next.player);
        next.player.CompleteAction(UseSeconds);
    }

    Vector2 Middle => Object.WorldPosition + GetCenter();

    void SetStock(float portions)
    {
        SetNumber("doneQua", portions);
        OnQuaChange();
    }

    /// <summary>Called when the number of finished portions has changed.</summary>
    protected virtual void OnQuaChange() { }

    protected void Signal(string trigger)
    {
        ani.Fire(trigger);
        foreach (var slave in ani_slaves)
            slave.Fire(trigger);
    }

    void SetFlag(string flag, bool value) => SetNumber(flag, value ? 1 : 0);

    protected void SetNumber(string number, float value)
    {
        ani.Set(number, value);
        foreach (var slave in ani_slaves)
            slave.Set(number, value);
    }

    void SetPace(float speed)
    {
        ani.Speed = speed;
        foreach (var slave in ani_slaves)
            slave.Speed = speed;
    }
}
