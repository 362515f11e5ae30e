namespace Kettlorum.Game.Day;

/// <summary>How long a guest waits: first for the cook to take the order, then for the dishes.</summary>
public sealed partial class CustomerConsumer
{
    /// <summary>
    /// The effects of each patience level. Asked is a factor for how long a guest waits to order, and Served for how
    /// long they wait for the dishes. SecretSeconds is the time between forgetting an order and remembering it.
    /// </summary>
    static readonly (float Asked, float Served, float SecretSeconds)[] levels =
    [
        (1, 1, 10),
        (1, 1, 10),
        (1.5f, 1.3f, 7.8f),
        (2, 1.6f, 6.86f),
        (2.5f, 2, 6.67f),
    ];

    /// <summary>
    /// Seconds that the guest waits for the dishes, before the factor for the patience level is applied. -1 if there is
    /// no limit.
    /// </summary>
    float patience_time;

    /// <summary>Like <see cref="patience_time"/>, but for how long the guest waits to order.</summary>
    float pre_patience_time;

    float complete_order_timeout;
    float take_order_timeout;

    /// <summary>
    /// Seconds that the guest will still wait for the dishes. 0 if the guest isn't waiting for any, or waits without a
    /// limit.
    /// </summary>
    public float CompleteOrderTimeout => complete_order_timeout;

    /// <summary>
    /// Seconds that the guest will still wait to order. 0 if the guest isn't waiting to order, or waits without a
    /// limit.
    /// </summary>
    public float TakeOrderTimeout => take_order_timeout;

    public float CompleteOrderTimeoutNormalized => complete_order_timeout / (patience_time * GetPatienceLevelFactor());

    (float Asked, float Served, float SecretSeconds) Level =>
        patience_level >= 0 && patience_level < levels.Length ? levels[patience_level] : (1, 1, -1);

    public float GetPrePatienceLevelFactor() => Level.Asked;

    public float GetPatienceLevelFactor() => Level.Served;

    void ReadPatience()
    {
        patience_time = Commander.Patience;
        pre_patience_time = Commander.PrePatience;
    }

    /// <summary>
    /// The only place where patience runs down. The bubbles have no clock of their own, and receive the elapsed time
    /// from here.
    /// </summary>
    protected override void Step()
    {
        if (omniPlayer is null || !GenericLogic.instance.IsRunning)
            return;
        var elapsed = Time.Delta * omniPlayer.CustomerPatienceDecayRate;
        TakeOrder?.PassTime(elapsed);
        Panel?.PassTime(elapsed);
        WaitForDishes(elapsed);
        WaitToOrder(elapsed);
        ShowMood();
    }

    void WaitForDishes(float elapsed)
    {
        if (complete_order_timeout <= 0)
            return;
        complete_order_timeout -= elapsed;
        RememberInTime();
        if (complete_order_timeout <= 0 && !Is_locked)
            OnPatienceEnd();
    }

    /// <summary>Uses up the patience of a guest who waits to order. Stops once the cook is on the way.</summary>
    void WaitToOrder(float elapsed)
    {
        if (take_order_timeout <= 0 || TakeOrder is not { CanTakeOrder: true })
            return;
        take_order_timeout -= elapsed;
        if (take_order_timeout <= 0)
            OnPrePatienceEnd();
    }

    void OnPatienceEnd()
    {
        RevealEverything();
        StopTimer();
        Panel?.Stop();
        Rage();
    }

    void OnPrePatienceEnd()
    {
        TakeOrder?.Stop();
        Rage();
    }

    void Rage()
    {
        if (GenericLogic.Current is not { IsRunning: true })
            return;
        is_rage = true;
        face.SetProp("is_rage", true);
        omniPlayer?.OnCustomerRageLeft(this);
    }

    /// <summary>Sets how long the guest will still wait. Recorded days use this to repeat the original times.</summary>
    /// <param name="takeOrder">
    /// If true, sets how long the guest waits to order. Otherwise sets how long they wait for the dishes.
    /// </param>
    public void SetPatience(bool takeOrder, float timeout)
    {
        if (takeOrder)
        {
            take_order_timeout = timeout;
            TakeOrder?.SetPatience(timeout);
        }
        else
        {
            complete_order_timeout = timeout;
            Panel?.SetPatience(timeout);
        }
    }

    /// <summary>Restores the guest's full patience, as if they had just come.</summary>
    /// <param name="tween_max_duration">How long the bubble's ring takes to fill up again, in seconds.</param>
    public void RefillPatience(float tween_max_duration)
    {
        if (ResetTakeOrderTimeout())
            TakeOrder?.RefillPatience(tween_max_duration);
        if (ResetCompleteOrderTimeout())
            Panel?.RefillPatience(tween_max_duration);
    }

    /// <summary>
    /// Like <see cref="RefillPatience"/>, but the bubble regains its full patience at once, while its ring still takes
    /// some time to fill.
    /// </summary>
    public void ForceRefillPatience(float tween_max_duration)
    {
        if (ResetTakeOrderTimeout())
            TakeOrder?.ForceRefillPatience(tween_max_duration);
        if (ResetCompleteOrderTimeout())
            Panel?.ForceRefillPatience(tween_max_duration);
    }

    bool ResetTakeOrderTimeout()
    {
        if (take_order_timeout <= 0)
            return false;
        take_order_timeout = pre_patience_time * GetPrePatienceLevelFactor();
        return true;
    }

    bool ResetCompleteOrderTimeout()
    {
        if (complete_order_timeout <= 0)
            return false;
        complete_order_timeout = patience_time * GetPatienceLevelFactor();
        return true;
    }

    /// <summary>Starts the countdown after a lesson, for whatever the guest is waiting for now.</summary>
    void OnEndTutorial()
    {
        TutorialManager.Current?.onEndTutorial -= OnEndTutorial;
        ReadPatience();
        if (Panel is not null)
        {
            complete_order_timeout = patience_time * GetPatienceLevelFactor();
            Panel.RealPatienceTime = (int)complete_order_timeout;
            Panel.ResetTimer();
        }
        else if (TakeOrder is not null)
        {
            take_order_timeout = pre_patience_time * GetPrePatienceLevelFactor();
            TakeOrder.RealPatienceTime = (int)take_order_timeout;
            TakeOrder.ResetTimer();
        }
    }
}
