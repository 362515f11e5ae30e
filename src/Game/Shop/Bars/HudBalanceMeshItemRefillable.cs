namespace Kettlorum.Game.Shop;

/// <summary>A bar of something that also comes back by itself: the sign tells when, and how much.</summary>
public sealed class HudBalanceMeshItemRefillable : HudBalanceMeshItemTimed
{
    /// <summary>The labels on the sign below the bar: when the next comes, and how much.</summary>
    public required Label txt_refill_timer;
    public required Label txt_refill_value;

    protected override bool IsForSale => PurchaseManager.instance.CanStore;

    public override void Init()
    {
        if (RefillManager.instance.GetRefill(currency) is { } refill)
            txt_refill_value.Text = $"+{Numbers.Say(refill.refill_value)}";
        base.Init();
    }

    protected override bool IsWaiting()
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
