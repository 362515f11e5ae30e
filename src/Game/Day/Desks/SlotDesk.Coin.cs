namespace Kettlorum.Game.Day;

/// <summary>
/// The coin that a served guest leaves. It stays until the player collects it, and until then no other guest comes to
/// the desk.
/// </summary>
public sealed partial class SlotDesk
{
    const float HelpAfterSeconds = 5;

    /// <summary>Seconds between the amounts that rise from the desk one after another.</summary>
    const float AmountDelaySeconds = .7f;

    /// <summary>
    /// If a coin was tapped before it appeared, it's collected this many seconds afterwards, so that the player still
    /// sees it.
    /// </summary>
    const float GlimpseSeconds = .15f;

    /// <summary>The template of this desk's coin, or null for the coin that all desks share.</summary>
    public Template? fab_coin;

    SceneObject? coin;

    /// <summary>True until the coin has been collected. Only meaningful while there's a coin on the desk.</summary>
    bool flag_coin = true;

    bool flag_has_coin;
    bool flag_coin_help = true;

    /// <summary>True for new players, who may not know yet that coins must be collected.</summary>
    bool is_queue_onboarding;

    /// <summary>True if the coin was tapped before it appeared, while the guest was still leaving.</summary>
    bool isCoinAwaited;

    /// <summary>
    /// What the guest paid for the dishes, for the combo and as a tip, if the day ended before the coin was collected.
    /// Otherwise null, because guests only pay when their coin is collected.
    /// </summary>
    int[]? bill;

    /// <summary>How long the coin has been on the desk, in seconds.</summary>
    float grab_t;

    int bonus_price;
    int tip_price;
    int empower_price;

    string Help => $"help_coin_{row}";

    public bool HasCoin => flag_coin && coin is { IsDestroyed: false };

    public void ShowCoin()
    {
        coin = SceneObject.Build(
            "coin",
            fab_coin ?? MachineManager.instance.fab_coin ?? DeskCoin.Build,
            Object,
            new(30, 10)
        );
        if (!Owner.CanShowDeskCoin())
            coin.Active = false;
        flag_coin = flag_has_coin = true;
        Owner.PlayFx("coin-show");
        Owner.OnCoinAvailable(this);
        TutorialManager.Current?.CheckCondition("coin_show");
        if (isCoinAwaited)
            After(GlimpseSeconds, () => TryCollect());
        isCoinAwaited = false;
    }

    /// <summary>
    /// Called when the desk is tapped but has no coin. If its guest has been served and is still leaving, the tap
    /// counts for the coin, which is then collected as soon as it appears. Returns false if there is no such guest.
    /// Also returns false during a lesson, because the lesson shows when to tap the coin.
    /// </summary>
    bool TryCollectEarly()
    {
        var isLeaving = coin is null && Customer is { Is_Complete: true, IsDestroyed: false };
        if (!isLeaving || !GenericLogic.instance.IsRunning || TutorialManager.Current is { is_active: true })
            return false;
        return isCoinAwaited = true;
    }

    /// <summary>
    /// Cancels further errands to this desk, because its guest has been served. If the player had already sent the cook
    /// here again, that tap was meant for the coin.
    /// </summary>
    void CancelErrandsHere(Player cook)
    {
        if (cook.CancelErrandsToDesk(this) && Owner == OmniPlayer.Human)
            TryCollectEarly();
    }

    bool TryCollect()
    {
        if (!HasCoin || !GenericLogic.instance.IsRunning && bill is null)
            return false;
        flag_coin = false;
        Collect();
        return true;
    }

    /// <summary>
    /// Called when the day ends. A guest who has been served pays at once, and the coin is collected automatically when
    /// it appears.
    /// </summary>
    internal void PayNow()
    {
        if (bill is not null || Customer is not { Is_Complete: true, IsDestroyed: false } guest)
            return;
        bill = Charge(guest);
        if (!TryCollect())
            isCoinAwaited = true;
    }

    int[] Charge(CustomerConsumer guest)
    {
        var amounts = GenericLogic.instance.CollectDesk(
            guest.id,
            [.. completion_list],
            Owner,
            new Parameters().AddInt("empower-bonus", empower_bonus_acc)
        );
        completion_list.Clear();
        return amounts;
    }

    public void Collect()
    {
        if (coin is null || Customer is not { } guest)
            return;
        guest.FreeSlot(track: false);
        // Detach the coin from the desk. Otherwise it would fly behind everything that stands in front of the desk.
        coin.SetParent(null);
        Owner.CoinCollect(
            coin,
            coin.GetInChildren<Sprite>()
                ?? throw new InvalidOperationException("The coin has no sprite, so it can't be collected.")
        );
        coin = null;
        var amounts = bill ?? Charge(guest);
        bill = null;
        if (Owner.CanShowDeskCoin() && amounts is [var sales, var combo, var tip])
            ShowAmounts(sales, combo, tip);
        SetColliders(false);
        Owner.PlayFx("coin-collect");
        TutorialManager.Current?.CheckCondition("coin_collect");
        grab_t = 0;
        flag_has_coin = false;
        TutorialManager.Current?.HideHelp(Help);
        Owner.OnSlotCollect(Object.Name);
    }

    /// <summary>Shows the amounts one after the other, so that each can be read.</summary>
    void ShowAmounts(int sales, int combo, int tip)
    {
        bonus_price = combo;
        empower_price = empower_bonus_acc;
        tip_price = tip;
        Rise(EffectId.Money, sales, 21);
        var t = 0f;
        if (combo >= 1)
            After(t = .5f, AddMoneyComboEffect);
        if (empower_price > 0)
            After(t += AmountDelaySeconds, AddMoneyEmpowerEffect);
        if (tip > 0)
            After(t + AmountDelaySeconds, AddMoneyTip);
    }

    void AddMoneyComboEffect() => Rise(EffectId.MoneyCombo, bonus_price, 42);

    void AddMoneyEmpowerEffect() => Rise(EffectId.MoneyCombo, empower_price, 42);

    void AddMoneyTip()
    {
        Rise(EffectId.MoneyTip, tip_price, 35);
        Owner.PlayFx("money-tip");
    }

    void Rise(EffectId effect, int amount, float x) =>
        EffectsManager.instance.AddEffectWithParameters(
            effect,
            new Parameters().AddInt("money", amount),
            Object.WorldPosition + new Vector2(x, 30)
        );

    /// <summary>Shows new players what the coin is for, once at each desk.</summary>
    protected override void Step()
    {
        if (
            !flag_coin_help
            || !flag_has_coin
            || !is_queue_onboarding
            || TutorialManager.Current is null or { is_active: true }
        )
            return;
        grab_t += Time.Delta;
        if (grab_t < HelpAfterSeconds)
            return;
        flag_coin_help = false;
        TutorialManager.Current.ShowHelp(Help, Object.Position + GetCenter() + new Vector2(-20, 10), check_save: false);
    }
}
