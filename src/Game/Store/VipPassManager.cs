namespace Kettlorum.Game.Store;

/// <summary>
/// The VIP pass, which the game calls the regulars' table. It lasts for thirty days. <see cref="GameConfigVipPass"/>
/// defines what it gives the player.
/// </summary>
public sealed class VipPassManager : OnePerGame<VipPassManager>
{
    const int duration = 2592000;

    readonly Moment lastPurchase = new("%%LAST_SHOW_VIPPASS%%");
    readonly Saved<int> countClaim = new("_COUNT_CLAIM_", 0);
    readonly Saved<bool> mustReportExpiry = new("%%AUTO_SHOW_LOST_VIPPASS%%", false);

    /// <summary>True if the player had a pass at the last tick.</summary>
    bool wasActive;

    /// <summary>When the player last bought a pass.</summary>
    public int last_show
    {
        get => lastPurchase.Start;
        set => lastPurchase.Start = value;
    }

    /// <summary>
    /// True until the pass has been offered automatically. That happens only once after each start of the game.
    /// </summary>
    public bool autoShowVipPass = true;

    /// <summary>True from the purchase of a pass until the player has seen the message that it has expired.</summary>
    public bool autoShowLostVipPass => mustReportExpiry.Value;

    /// <summary>Raised when a pass has begun or expired.</summary>
    public static event Action? onChangeState;

    public bool IsActive => lastPurchase.Elapsed <= duration;

    /// <summary>True if the player has bought a pass at least once.</summary>
    public bool wasShop => countClaim.Value > 0;

    /// <summary>Seconds until the pass expires.</summary>
    public int GetETA() => lastPurchase.SecondsLeft(duration);

    protected override void Started() => RealTimer.instance.onTick += OnTick;

    protected override void InstanceDestroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    void OnTick()
    {
        var hasEnded = wasActive && !IsActive;
        wasActive = IsActive;
        if (hasEnded)
            onChangeState.Raise();
    }

    /// <summary>
    /// Starts a new period of thirty days. Any time left from the previous pass is lost. Must be saved together with
    /// the payment.
    /// </summary>
    internal void PurchaseVipPass()
    {
        countClaim.Value++;
        lastPurchase.SetToNow();
        mustReportExpiry.Value = wasActive = true;
        onChangeState.Raise();
    }

    /// <summary>Records that the player has been told that their pass has expired.</summary>
    public void ShowLostVipPass()
    {
        mustReportExpiry.Value = false;
        SaveManager.instance.Save(saveCloud: false, "vip pass");
    }
}
