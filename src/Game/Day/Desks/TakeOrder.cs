namespace Kettlorum.Game.Day;

/// <summary>
/// Over a guest who wants to order. A tap on it, on him or on his desk sends the cook to him; the sooner he comes, the more it brings.
/// </summary>
public sealed partial class TakeOrder : ObjectPoke, ISwipeable
{
    static readonly PerGame<(bool IsEnabled, bool IsAuto)> rules = new(static () => (true, false));

    /// <summary>Whether taps on a guest who wants to order count.</summary>
    public static bool IS_ENABLED
    {
        get => rules.Value.IsEnabled;
        set => rules.Value = rules.Value with { IsEnabled = value };
    }

    /// <summary>Guests are asked at once, without the cook.</summary>
    public static bool AUTO_TAKE
    {
        get => rules.Value.IsAuto;
        set => rules.Value = rules.Value with { IsAuto = value };
    }

    /// <summary>Nobody has tapped it yet.</summary>
    bool flag_take_order = true;

    /// <summary>How much of the patience was used up when the cook came.</summary>
    float t_bonus;

    Vector2 tray_original_offset;

    public CustomerConsumer? Customer { get; set; }

    public bool CanTakeOrder => flag_take_order;

    public int PatienceLevel
    {
        set => ring.patience_level = value;
    }

    /// <summary>Seconds that the guest waits to be asked.</summary>
    public int RealPatienceTime
    {
        set => ring.real_patience_time = value;
    }

    PatienceRing ring => Object.Need<PatienceRing>();

    /// <summary>The guest is over it all.</summary>
    bool IsStopped => ring.is_stop;

    CustomerConsumer Guest => Customer ?? throw new InvalidOperationException($"{this} stands over nobody.");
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
        ring.Fill(bubble, ico_face);
        Appear();
    }

    /// <summary>Paints the face. To be called when it is known which guest it belongs to.</summary>
    public override void Init() => UpdateFace();

    public void Stop()
    {
        ring.is_stop = true;
        Disappear();
    }

    public override void OnPokeClicked()
    {
        // Whoever taps twice means the same, and not the floor behind.
        if (!flag_take_order || TrySendCook())
            PlayerManager.TakeTap();
    }

    /// <summary>The guest himself is tapped. False while there is nothing to ask, and with a rival's guest.</summary>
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

    /// <param name="papapa">Of a recorded tap: "pat" is the patience that the guest had left.</param>
    public override void OnExternalMouseDown(Parameters? papapa)
    {
        if (papapa?.GetFloat("pat") is > 0 and var patience)
            Guest.SetPatience(takeOrder: true, patience);
        OnPokeClicked();
    }

    /// <summary>The cook is there.</summary>
    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        if (!IsStopped)
            Take();
        Owner.OnPoke(Desk.Object.Name, player.Carry, "", false, 0);
        base.Poke(player, action);
    }

    public void AutoTakeOrder()
    {
        NoteTap();
        if (!IsStopped)
            Take();
    }

    void Take()
    {
        t_bonus = GetNormalizedTime();
        Guest.DoTakeOrder();
    }

    /// <summary>Pays for being quick.</summary>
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

    /// <summary>How much of the patience is used up, from 0 to 1.</summary>
    public float GetNormalizedTime() => ring.GetNormalizedTime();

    public void PassTime(float seconds) => ring.Pass(seconds);

    public void ResetTimer() => ring.t_acum = 0;

    public void SetPatience(float timeout) => ring.SetPatience(timeout);

    public void RefillPatience(float tweenDuration) => ring.Refill(tweenDuration);

    public void ForceRefillPatience(float tweenDuration) => ring.ForceRefill(tweenDuration);
}
