namespace Kettlorum.Game.Day;

/// <summary>
/// The bubble above a guest who wants to order. A tap on the bubble, the guest or the desk sends the cook there. The
/// sooner the cook arrives, the higher the bonus.
/// </summary>
public sealed partial class TakeOrder : ObjectPoke, ISwipeable
{
    static readonly PerGame<(bool IsEnabled, bool IsAuto)> rules = new(static () => (true, false));

    /// <summary>True if taps on guests who want to order have an effect. Lessons can disable this.</summary>
    public static bool IS_ENABLED
    {
        get => rules.Value.IsEnabled;
        set => rules.Value = rules.Value with { IsEnabled = value };
    }

    /// <summary>True if orders are taken at once, without the cook. Some lessons enable this.</summary>
    public static bool AUTO_TAKE
    {
        get => rules.Value.IsAuto;
        set => rules.Value = rules.Value with { IsAuto = value };
    }

    /// <summary>True until the order bubble has been tapped.</summary>
    bool flag_take_order = true;

    /// <summary>The fraction of the guest's patience that was used up when the cook arrived.</summary>
    float t_bonus;

    Vector2 tray_original_offset;

    public CustomerConsumer? Customer { get; set; }

    public bool CanTakeOrder => flag_take_order;

    public int PatienceLevel
    {
        set => ring.patience_level = value;
    }

    /// <summary>Seconds that the guest waits to order.</summary>
    public int RealPatienceTime
    {
        set => ring.real_patience_time = value;
    }

    PatienceRing ring => Object.GetRequired<PatienceRing>();

    /// <summary>True once the order has been taken, or the guest has lost patience.</summary>
    bool IsStopped => ring.is_stop;

    CustomerConsumer Guest => Customer ?? throw new InvalidOperationException($"{this} has no guest.");
    SlotDesk Desk => Guest.Slot ?? throw new InvalidOperationException($"{Guest} is not at a desk.");

    protected override void Created()
    {
        base.Created();
        tray_original_offset = collider_tray_btn.Offset;
    }

    protected override void Enabled()
    {
        flag_take_order = true;
        t_bonus = 0;
        ring.t_acum = 0;
        ring.is_stop = false;
        ring.StartFull(bubble, ico_face);
        Appear();
    }

    /// <summary>Shows the guest's mood. Must be called once the patience level is known.</summary>
    public override void Init() => UpdateFace();

    public void Stop()
    {
        ring.is_stop = true;
        Disappear();
    }

    public override void OnPokeClicked()
    {
        // The second tap of a double tap is handled here as well. Otherwise it would send the cook to the floor behind.
        if (!flag_take_order || TrySendCook())
            PlayerManager.ConsumeTap();
    }

    /// <summary>
    /// Handles a tap on the guest. Returns false if there is no order to take, or if it is the rival's guest.
    /// </summary>
    internal bool TryTap()
    {
        if (!collider_tray_btn.IsOn)
            return false;
        OnPokeClicked();
        return true;
    }

    public void OnSwipe() => TrySendCook();

    internal bool TrySendCook()
    {
        if (
            !IS_ENABLED
            || !flag_take_order
            || IsStopped
            || !GenericLogic.instance.IsRunning
            || !IsPokeable
            || !CallPlayer(Desk.docks)
        )
            return false;
        NoteTap();
        Owner.OnPokeClick(Desk.Object.Name, new Parameters().AddInt("tko", 1).AddFloat("pat", Guest.TakeOrderTimeout));
        Owner.PlayFx("ui-click");
        return true;
    }

    void NoteTap()
    {
        flag_take_order = false;
        ShowCookComes();
    }

    /// <param name="papapa">
    /// Details of a recorded tap, or null. "pat" is the patience that the guest had left, in seconds.
    /// </param>
    public override void OnExternalMouseDown(Parameters? papapa)
    {
        if (papapa?.GetFloat("pat") is > 0 and var patience)
            Guest.SetPatience(takeOrder: true, patience);
        OnPokeClicked();
    }

    /// <summary>Called when the cook has arrived.</summary>
    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        if (!IsStopped)
            FinishTakingOrder();
        Owner.OnPoke(Desk.Object.Name, player.Carry, "", false, 0);
        base.Poke(player, action);
    }

    public void AutoTakeOrder()
    {
        NoteTap();
        if (!IsStopped)
            FinishTakingOrder();
    }

    void FinishTakingOrder()
    {
        t_bonus = GetNormalizedTime();
        Guest.DoTakeOrder();
    }

    /// <summary>Pays the bonus for taking the order quickly.</summary>
    public void EvalBonus()
    {
        var coins = GenericLogic.instance.CollectTakeOrderBonus(Guest.id, t_bonus, Owner);
        if (coins < 1)
            return;
        if (Owner.CanShowDeskCoin())
            EffectsManager.instance.AddEffectWithParameters(
                EffectId.Money,
                new Parameters().AddInt("money", coins),
                Object.WorldPosition + new Vector2(0, 20)
            );
        Owner.PlayFx("coin-collect");
    }

    /// <summary>The fraction of the patience that is used up, from 0 to 1.</summary>
    public float GetNormalizedTime() => ring.GetNormalizedTime();

    public void PassTime(float seconds) => ring.Advance(seconds);

    public void ResetTimer() => ring.t_acum = 0;

    public void SetPatience(float timeout) => ring.SetPatience(timeout);

    public void RefillPatience(float tweenDuration) => ring.Refill(tweenDuration);

    public void ForceRefillPatience(float tweenDuration) => ring.ForceRefill(tweenDuration);
}
