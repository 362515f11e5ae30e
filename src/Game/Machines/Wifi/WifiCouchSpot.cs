namespace Kettlorum.Game.Machines;

/// <summary>A seat in the wifi corner. Whoever sits there pays when he gets up, unless the wifi has failed him.</summary>
public sealed class WifiCouchSpot : Component
{
    const float ContentSeconds = 15;
    const float AngrySeconds = 5;

    readonly TimeTrigger trigger_customer_normal_exit = new(ContentSeconds, ContentSeconds);
    readonly TimeTrigger trigger_customer_angry_exit = new(AngrySeconds, AngrySeconds);

    WifiRouter? router;
    bool is_router_failing;

    /// <summary>The price at the corner's level.</summary>
    int price;

    /// <summary>Null while the seat is free.</summary>
    public CustomerWifi? customer { get; private set; }

    protected override void Created() => GenericLogic.onGameStop += OnGameStop;

    protected override void Started()
    {
        price = WifiCorner.PropertiesOf(Object.Parent)?.price ?? 0;
        router = WorldIso.instance.GetObject("spot-router")?.Below<WifiRouter>();
        router?.onStatusChange += OnRouterStatusChange;
    }

    protected override void Destroyed()
    {
        GenericLogic.onGameStop -= OnGameStop;
        router?.onStatusChange -= OnRouterStatusChange;
    }

    public bool IsSitAvailable() => customer is null;

    /// <summary>Nobody sits down where there is no wifi.</summary>
    public bool CanSit() => !is_router_failing;

    public void SitCustomer(CustomerWifi customer)
    {
        this.customer = customer;
        customer.DoWifiIntro();
        customer.Object.SetParent(Object, keepPlace: false);
        customer.SetAngry(is_router_failing);
        trigger_customer_normal_exit.Reset();
        trigger_customer_angry_exit.Reset();
    }

    protected override void Step()
    {
        if (customer is null || !GenericLogic.instance.IsRunning)
            return;
        // Whoever has been calmed goes on where he was.
        var patience = is_router_failing ? trigger_customer_angry_exit : trigger_customer_normal_exit;
        if (patience.Update(Time.Delta))
            ExitCustomer(is_router_failing);
    }

    /// <summary>The guest gets up, and pays unless angry.</summary>
    public void ExitCustomer(bool is_angry)
    {
        if (customer is null)
            return;
        customer.Exit();
        customer = null;
        if (is_angry)
            SoundManager.instance.PlayFx("custo-sneak");
        else
            Pay();
    }

    void Pay()
    {
        // Also for a rival's couch: the corner belongs to the house.
        var player =
            PlayerManager.instance.omni_player1
            ?? throw new InvalidOperationException("Nobody plays, and a guest wants to pay.");
        player.AddToStat("coin_wifi", price);
        GenericLogic.instance.CollectOther(price, player);
        EffectsManager.instance.AddEffectWithParameters(
            EffectId.Money,
            new Parameters().AddInt("money", price),
            Object.WorldPosition + new Vector2(0, 50)
        );
        SoundManager.instance.PlayFx("coin-charge");
    }

    public void OnRouterStatusChange(bool is_failing)
    {
        is_router_failing = is_failing;
        customer?.SetAngry(is_failing);
    }

    /// <summary>The day is over. When its time has run out, guests take a moment to notice.</summary>
    public void OnGameStop(string code)
    {
        if (code == "timeout")
            After(1, LeftoverCollect);
        else
            LeftoverCollect();
    }

    public void LeftoverCollect() => ExitCustomer(is_router_failing);
}
