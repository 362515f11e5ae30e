namespace Kettlorum.Game.Machines;

/// <summary>A seat in the wifi corner. Guests pay when they get up, unless the wifi is broken at that time.</summary>
public sealed class WifiCouchSpot : Component
{
    const float ContentSeconds = 15;
    const float AngrySeconds = 5;

    readonly TimeTrigger trigger_customer_normal_exit = new(ContentSeconds, ContentSeconds);
    readonly TimeTrigger trigger_customer_angry_exit = new(AngrySeconds, AngrySeconds);

    WifiRouter? router;
    bool is_router_failing;

    /// <summary>How many coins a guest pays. It depends on the upgrade level of the wifi corner.</summary>
    int price;

    /// <summary>The guest who is sitting here, or null while the seat is free.</summary>
    public CustomerWifi? customer { get; private set; }

    protected override void Created() => GenericLogic.onGameStop += OnGameStop;

    protected override void Started()
    {
        price = WifiCorner.PropertiesOf(Object.Parent)?.price ?? 0;
        router = WorldIso.instance.GetObject("spot-router")?.GetInChildren<WifiRouter>();
        router?.onStatusChange += OnRouterStatusChange;
    }

    protected override void Destroyed()
    {
        GenericLogic.onGameStop -= OnGameStop;
        router?.onStatusChange -= OnRouterStatusChange;
    }

    public bool IsSitAvailable() => customer is null;

    /// <summary>Returns false while the wifi is broken, because no new guests sit down then.</summary>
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
        // There's one timer for content guests and one for angry guests. A guest whose mood changes back continues with
        // the time that was left.
        var patience = is_router_failing ? trigger_customer_angry_exit : trigger_customer_normal_exit;
        if (patience.Update(Time.Delta))
            ExitCustomer(is_router_failing);
    }

    /// <summary>Makes the guest get up and leave. Only a guest who isn't angry pays.</summary>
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
        // In a duel, the player also gets the money from the couches on the rival's side, because the wifi corner
        // belongs to the whole cafe.
        var player =
            PlayerManager.instance.omni_player1
            ?? throw new InvalidOperationException("A guest can't pay for the wifi, because there is no player.");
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

    /// <summary>
    /// Called at the end of the day. If the day has ended because time ran out, the guest leaves a moment later.
    /// </summary>
    public void OnGameStop(string code)
    {
        if (code == "timeout")
            After(1, LeftoverCollect);
        else
            LeftoverCollect();
    }

    public void LeftoverCollect() => ExitCustomer(is_router_failing);
}
