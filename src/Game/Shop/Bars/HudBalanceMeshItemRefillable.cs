namespace Kettlorum.Game.Shop;

/// <summary>
/// The bar of a currency that refills over time. A sign below the bar shows when the next refill is due, and how much
/// it adds.
/// </summary>
public sealed class HudBalanceMeshItemRefillable : HudBalanceMeshItemTimed
{
    /// <summary>The time until the next refill, on the sign below the bar.</summary>
    public required Label txt_refill_timer;

    /// <summary>How much the player gets with the next refill.</summary>
    public required Label txt_refill_value;

    protected override bool IsForSale => PurchaseManager.instance.CanStore;

    public override void Init()
    {
        if (RefillManager.instance.GetRefill(currency) is { } refill)
            txt_refill_value.Text = $"+{Numbers.Format(refill.refill_value)}";
        base.Init();
    }

    protected override bool TryShowOnSign()
    {
        if (RefillManager.instance.GetRefill(currency) is not { } refill)
            return false;
        txt_refill_timer.Text = TimeUtils.GetNiceTimeMS(refill.LeftTime);
        return !refill.is_full;
    }

    public override void SwitchMode(Mode m)
    {
        base.SwitchMode(m);
        txt_refill_timer.Object.Active = txt_refill_value.Object.Active = m == Mode.Normal;
    }
}
