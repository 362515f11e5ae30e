namespace Kettlorum.Game.Shop;

/// <summary>
/// The bar for the season's tokens. While tokens count double, the bar has a badge, and the sign below it shows how
/// long the bonus still lasts.
/// </summary>
public sealed class HudBalanceMeshItemRefillableEvent : HudBalanceMeshItemTimed
{
    const float PulseSeconds = .3f;

    private protected override bool HidesAmount => false;

    private protected override int FreeTimeLeft =>
        TokenEventManager.Exists && TokenEventManager.instance.IsAvailable()
            ? GlobalEventManager.instance.GetEvent()?.MultiplierTimeLeft() ?? 0
            : 0;

    /// <summary>Shakes the badge when the player receives tokens that count double.</summary>
    public override void OnMoneyUpdate(CurrencySTO c)
    {
        base.OnMoneyUpdate(c);
        if (c.currency_id == currency && mode == Mode.Unlimited)
            img_unlim.PunchScale(new(.25f), PulseSeconds, vibrato: 2);
    }
}
