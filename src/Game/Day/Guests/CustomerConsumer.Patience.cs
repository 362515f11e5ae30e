namespace Kettlorum.Game.Day;

/// <summary>How long he waits: first to be asked, then for his dishes.</summary>
public sealed partial class CustomerConsumer
{
    /// <summary>By patience level: how much longer than usual he waits to be asked, and for his dishes, and how long he remembers a secret.</summary>
    static readonly (float Asked, float Served, float SecretSeconds)[] levels =
    [
        (1, 1, 10),
        (1, 1, 10),
        (1.5f, 1.3f, 7.8f),
        (2, 1.6f, 6.86f),
        (2.5f, 2, 6.67f),
    ];

    /// <summary>Seconds before his level counts; -1 is for ever.</summary>
    float patience_time;
    float pre_patience_time;

    float complete_order_timeout;
    float take_order_timeout;

    /// <summary>Seconds that he will still wait for his dishes; 0 while that does not count.</summary>
    public float CompleteOrderTimeout => complete_order_timeout;

    /// <summary>Seconds that he will still wait to be asked; 0 while that does not count.</summary>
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

    /// <summary>The only clock of his patience: his bubbles show what passes here.</summary>
    protected override void Step()
    {
        if (omniPlayer is null || !GenericLogic.instance.IsRunning)
            return;
        var passed = Time.Delta * omniPlayer.CustomerPatienceDecayRate;
        TakeOrder?.PassTime(passed);
        Panel?.PassTime(passed);
        WaitForDishes(passed);
        WaitToBeAsked(passed);
        ShowMood();
    }

    void WaitForDishes(float passed)
    {
        if (complete_order_timeout <= 0)
            return;
        complete_order_timeout -= passed;
        RememberInTime();
        if (complete_order_timeout <= 0 && !Is_locked)
            OnPatienceEnd();
    }

    /// <summary>He waits to be asked. Once the cook is on his way, he is content.</summary>
    void WaitToBeAsked(float passed)
    {
        if (take_order_timeout <= 0 || TakeOrder is not { CanTakeOrder: true })
            return;
        take_order_timeout -= passed;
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

    /// <summary>A recorded day knows better how long he will still wait.</summary>
    /// <param name="takeOrder">To be asked, not for his dishes.</param>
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

    /// <summary>Gives him all his patience back, as if he had just come.</summary>
    /// <param name="tween_max_duration">Seconds in which that is seen.</param>
    public void RefillPatience(float tween_max_duration)
    {
        if (RefillAsked())
            TakeOrder?.RefillPatience(tween_max_duration);
        if (RefillServed())
            Panel?.RefillPatience(tween_max_duration);
    }

    /// <inheritdoc cref="RefillPatience"/>
    public void ForceRefillPatience(float tween_max_duration)
    {
        if (RefillAsked())
            TakeOrder?.ForceRefillPatience(tween_max_duration);
        if (RefillServed())
            Panel?.ForceRefillPatience(tween_max_duration);
    }

    bool RefillAsked()
    {
        if (take_order_timeout <= 0)
            return false;
        take_order_timeout = pre_patience_time * GetPrePatienceLevelFactor();
        return true;
    }

    bool RefillServed()
    {
        if (complete_order_timeout <= 0)
            return false;
        complete_order_timeout = patience_time * GetPatienceLevelFactor();
        return true;
    }

    /// <summary>The lesson is over: from now on his time counts, for whatever he waits for just now.</summary>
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
