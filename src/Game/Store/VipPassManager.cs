namespace Kettlorum.Game.Store;

/// <summary>The regulars' table: thirty days of comfort. What it gives stands in <see cref="GameConfigVipPass"/>.</summary>
public sealed class VipPassManager : OnePerGame<VipPassManager>
{
    const int duration = 2592000;

    readonly Moment bought = new("%%LAST_SHOW_VIPPASS%%");
    readonly Saved<int> countClaim = new("_COUNT_CLAIM_", 0);
    readonly Saved<bool> lostIsUntold = new("%%AUTO_SHOW_LOST_VIPPASS%%", false);

    /// <summary>Whether there was a pass at the last tick.</summary>
    bool wasActive;

    /// <summary>When it was bought last.</summary>
    public int last_show
    {
        get => bought.Start;
        set => bought.Start = value;
    }

    /// <summary>May still be offered without being asked for since the game began.</summary>
    public bool autoShowVipPass = true;

    /// <summary>A pass has run out, and the player has not been told yet.</summary>
    public bool autoShowLostVipPass => lostIsUntold.Value;

    /// <summary>Told when a pass has begun or ended.</summary>
    public static event Action? onChangeState;

    public bool IsActive => bought.Elapsed <= duration;

    /// <summary>The player has had it before.</summary>
    public bool wasShop => countClaim.Value > 0;

    /// <summary>Seconds left.</summary>
    public int GetETA() => bought.Left(duration);

    protected override void Started() => RealTimer.instance.onTick += OnTick;

    protected override void Gone()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    void OnTick()
    {
        var hasEnded = wasActive && !IsActive;
        wasActive = IsActive;
        if (hasEnded)
            onChangeState.TellEach();
    }

    /// <summary>Thirty days from now, whatever was left. To be saved together with the payment.</summary>
    internal void PurchaseVipPass()
    {
        countClaim.Value++;
        bought.Begin();
        lostIsUntold.Value = wasActive = true;
        onChangeState.TellEach();
    }

    /// <summary>The player has been told.</summary>
    public void ShowLostVipPass()
    {
        lostIsUntold.Value = false;
        SaveManager.instance.Save(saveCloud: false, "vip pass");
    }
}
