namespace Kettlorum.Game.Store;

/// <summary>
/// A small button beside something that the player has won. For watching an advert, they get more of it, but only once.
/// The button appears after <see cref="Present"/> has been called, as soon as an advert and the prize are available.
/// </summary>
public class ButtonRewardAdsGeneric : Component
{
    const float PopSeconds = .3f;

    /// <summary>The zone of the button's adverts. It distinguishes them from those of other buttons.</summary>
    public string AD_ZONE = "_rewards_ads";

    /// <summary>The prize whose limit applies to this button. It doesn't determine what the player gets.</summary>
    public PrizeId prize_id = PrizeId.RewardAdsCoins;

    /// <summary>What the player gets. All amounts are the same, because the button shows only one number.</summary>
    protected IReadOnlyList<CurrencySTO> Currencies { get; set; } = [];

    public CurrencySTO currencie
    {
        set => Currencies = [value];
    }

    /// <summary>The object from which the prize flies. If null, it flies from the button.</summary>
    protected SceneObject? spawn_pos { get; set; }

    SceneObject button = null!;
    Label ads_value_txt = null!;
    bool is_show;
    bool claimed;
    bool hasIcons;

    private protected virtual float Width => 150;

    /// <summary>True if there is something for the player to get.</summary>
    protected virtual bool HasReward => Currencies.Count > 0;

    protected override void Created()
    {
        Object
            .Box()
            .Button($"+0", OnClick, icon: "advert", height: 52, width: Width)
            .Named("more for a look")
            .Get(out button)
            .Get(out ads_value_txt);
        button.Scale = default;
        button.Active = false;
        AdsManager.instance.onCanAdsChanged += DoTick;
    }

    protected override void Destroyed()
    {
        if (AdsManager.Exists)
            AdsManager.instance.onCanAdsChanged -= DoTick;
    }

    /// <summary>Lets the button appear. Call this when whatever the button belongs to has become visible.</summary>
    public void Present()
    {
        isPresented = true;
        DoTick();
    }

    bool isPresented;

    void DoTick()
    {
        if (claimed || !isPresented)
            return;
        Show(
            HasReward
                && PrizeManager.instance.GetPrize(prize_id) is { CanClaim: true }
                && AdsManager.instance.CanReward($"{prize_id}")
        );
    }

    void Show(bool isShown)
    {
        if (is_show == isShown)
            return;
        is_show = isShown;
        Tweens.Kill(button);
        if (isShown)
            ShowAmount();
        button
            .ScaleTo(isShown ? 1 : 0, PopSeconds)
            .WithEase(isShown ? Ease.OutBack : Ease.InBack)
            .InRealTime()
            .Then(() => button.Active = is_show);
    }

    void ShowAmount()
    {
        const float Icon = 28;
        button.Active = true;
        ads_value_txt.Text = $"+{Numbers.Format(Currencies[0].value)}";
        if (hasIcons)
            return;
        hasIcons = true;
        // Beside the advert's icon, a number alone doesn't say what the player gets.
        foreach (var amount in Currencies)
        {
            ads_value_txt.Object.Parent?.Picture(CurrencyIcons.Of(amount.currency_id), Icon);
            ads_value_txt.MaxWidth -= Icon;
        }
    }

    void OnClick()
    {
        if (is_show && PrizeManager.instance.GetPrize(prize_id) is { CanClaim: true })
            AdsManager.instance.Watch($"{prize_id}", AD_ZONE, OnEndedReward);
    }

    /// <summary>Gives the player the prize, even if the button is gone by now.</summary>
    void OnEndedReward(bool success)
    {
        if (!success || claimed || PrizeManager.instance.GetPrize(prize_id) is not { CanClaim: true } prize)
            return;
        claimed = true;
        prize.Claim();
        var from = Object.IsDestroyed ? default : (spawn_pos ?? Object).WorldPosition;
        foreach (var won in Currencies.SelectMany(static amount => Prize.Of(amount with { tag = "source_ads" })))
            won.Fly(from);
        OnRewardClaimed();
        SaveManager.instance.Save(saveCloud: false, "advert prize");
        if (!Object.IsDestroyed)
            Show(false);
    }

    protected virtual void OnRewardClaimed() { }
}

/// <summary>
/// Offers the reward for a day's first star a second time, for watching an advert. The offer is only made when the
/// player has just earned that star.
/// </summary>
public sealed class ButtonRewardAdsInDayComplete : ButtonRewardAdsGeneric
{
    readonly bool isExperienced = LevelManager.instance.GetTotalDays() > 1;

    public ButtonRewardAdsInDayComplete() => AD_ZONE = "_rewards_ads_coins_button_dayComplete";

    protected override bool HasReward => isExperienced && base.HasReward;

    /// <param name="item">The goal that the player has reached.</param>
    public void Present(BriefTargetItem item)
    {
        if (!item.Is_Just_UnLock)
            return;
        currencie = new(item.reward_id, item.reward_value);
        spawn_pos = item.Object;
        Present();
    }
}
