namespace Kettlorum.Game.Day;

/// <summary>What a served guest leaves. It can lie there as long as the player likes, but so long nobody else comes to the desk.</summary>
public sealed partial class SlotDesk
{
    const float HelpAfterSeconds = 5;

    /// <summary>Seconds from one amount that rises from the desk to the next.</summary>
    const float NextAmount = .7f;

    /// <summary>A coin that was tapped before it lay there is still seen for a moment.</summary>
    const float GlimpseSeconds = .15f;

    /// <summary>Null for the coin that all desks have.</summary>
    public Template? fab_coin;

    SceneObject? coin;

    /// <summary>The coin has not been taken. Says nothing while there is none.</summary>
    bool flag_coin = true;

    bool flag_has_coin;
    bool flag_coin_help = true;
    bool is_queue_onboarding;

    /// <summary>The coin was tapped while its guest was still about to go.</summary>
    bool isCoinAwaited;

    /// <summary>What the guest has paid for his dishes, the chain and as a tip. Null until he has.</summary>
    int[]? bill;

    /// <summary>How long the coin has been lying there.</summary>
    float grab_t;

    int bonus_price;
    int tip_price;
    int empower_price;

    string Help => $"help_coin_{row}";

    public bool HasCoin => flag_coin && coin is { IsGone: false };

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

    /// <summary>A served guest needs no cook any more: whoever taps him wants the coin. In a lesson he is shown when to.</summary>
    bool AwaitCoin()
    {
        var isLeaving = coin is null && Customer is { Is_Complete: true, IsGone: false };
        if (!isLeaving || !GenericLogic.instance.IsRunning || TutorialManager.Current is { is_active: true })
            return false;
        return isCoinAwaited = true;
    }

    /// <summary>Whoever has sent the cook here once more, while he was still on his way with the last dish, was early for the coin.</summary>
    void SpareCook(Player cook)
    {
        if (cook.ForgetDesk(this) && Owner == OmniPlayer.Human)
            AwaitCoin();
    }

    bool TryCollect()
    {
        if (!HasCoin || !GenericLogic.instance.IsRunning && bill is null)
            return false;
        flag_coin = false;
        Collect();
        return true;
    }

    /// <summary>The bell has rung: whoever has been served has paid, and his coin flies by itself as soon as it lies there.</summary>
    internal void PayNow()
    {
        if (bill is not null || Customer is not { Is_Complete: true, IsGone: false } guest)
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
        // Else it would fly behind all that stands before the desk.
        coin.SetParent(null);
        Owner.CoinCollect(
            coin,
            coin.Below<Sprite>() ?? throw new InvalidOperationException("Nobody can see the coin.")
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

    /// <summary>One after the other, so that each can be read.</summary>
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
            After(t += NextAmount, AddMoneyEmpowerEffect);
        if (tip > 0)
            After(t + NextAmount, AddMoneyTip);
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

    /// <summary>Shows a new player, once at each desk, what the coin is there for.</summary>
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
