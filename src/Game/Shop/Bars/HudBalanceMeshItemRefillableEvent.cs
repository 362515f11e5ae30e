namespace Kettlorum.Game.Shop;

/// <summary>The money of the season. While its tokens count twice, a badge says so, and the sign tells how long that lasts.</summary>
public sealed class HudBalanceMeshItemRefillableEvent : HudBalanceMeshItemTimed
{
    const float PulseSeconds = .3f;

    private protected override bool HidesAmount => false;

    private protected override int FreeTimeLeft =>
        TokenEventManager.Exists && TokenEventManager.instance.IsAvailable()
            ? GlobalEventManager.instance.GetEvent()?.MultiplierTimeLeft() ?? 0
            : 0;

    /// <summary>Whoever is paid twice shall notice.</summary>
    public override void OnMoneyUpdate(CurrencySTO c)
    {
        base.OnMoneyUpdate(c);
        if (c.currency_id == currency && mode == Mode.Unlimited)
            img_unlim.PunchScale(new(.25f), PulseSeconds, vibrato: 2);
    }
}
