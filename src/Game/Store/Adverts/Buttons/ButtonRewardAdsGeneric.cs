namespace Kettlorum.Game.Store;

/// <summary>
/// A small button beside something that was won: a look at an advert brings more of it, once. It is there while there is an advert and any of its prize
/// left. Whoever builds the place around it calls <see cref="Present"/> when the player sees it.
/// </summary>
public class ButtonRewardAdsGeneric : Component
{
    const float PopSeconds = .3f;

    /// <summary>The name by which it knows its own advert.</summary>
    public string AD_ZONE = "_rewards_ads";

    /// <summary>The prize that limits it.</summary>
    public PrizeId prize_id = PrizeId.RewardAdsCoins;

    /// <summary>What it pays: as much of each.</summary>
    protected IReadOnlyList<CurrencySTO> Currencies { get; set; } = [];

    public CurrencySTO currencie
    {
        set => Currencies = [value];
    }

    /// <summary>Where the prize flies from. Null: from the button.</summary>
    protected SceneObject? spawn_pos { get; set; }

    SceneObject cloud = null!;
    Label ads_value_txt = null!;
    bool is_show;
    bool claimed;
    bool isNamed;

    private protected virtual float Width => 150;

    /// <summary>Whether there is something to be paid.</summary>
    protected virtual bool HasReward => Currencies.Count > 0;

    protected override void Created()
    {
        Object
            .Box()
            .Button($"+0", OnClick, icon: "advert", height: 52, width: Width)
            .Named("more for a look")
            .Keep(out cloud)
            .Keep(out ads_value_txt);
        cloud.Scale = default;
        cloud.Active = false;
        AdsManager.instance.onCanAdsChanged += DoTick;
    }

    protected override void Destroyed()
    {
        if (AdsManager.Exists)
            AdsManager.instance.onCanAdsChanged -= DoTick;
    }

    /// <summary>The player sees the place.</summary>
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
        Tweens.Kill(cloud);
        if (isShown)
            Tell();
        cloud
            .ScaleTo(isShown ? 1 : 0, PopSeconds)
            .By(isShown ? Ease.OutBack : Ease.InBack)
            .Real()
            .Then(() => cloud.Active = is_show);
    }

    void Tell()
    {
        const float Icon = 28;
        (cloud.Active, ads_value_txt.Text) = (true, $"+{Numbers.Say(Currencies[0].value)}");
        if (isNamed)
            return;
        isNamed = true;
        // Behind the television, a number alone says nothing.
        foreach (var sum in Currencies)
        {
            ads_value_txt.Object.Parent?.Picture(CurrencyIcons.Of(sum.currency_id), Icon);
            ads_value_txt.MostWidth -= Icon;
        }
    }

    void OnClick()
    {
        if (is_show && PrizeManager.instance.GetPrize(prize_id) is { CanClaim: true })
            AdsManager.instance.Watch($"{prize_id}", AD_ZONE, OnEndedReward);
    }

    /// <summary>The prize is the player's, even if the button has gone meanwhile.</summary>
    void OnEndedReward(bool success)
    {
        if (!success || claimed || PrizeManager.instance.GetPrize(prize_id) is not { CanClaim: true } prize)
            return;
        claimed = true;
        prize.Claim();
        var from = Object.IsGone ? default : (spawn_pos ?? Object).WorldPosition;
        foreach (var won in Currencies.SelectMany(static sum => Prize.Of(sum with { tag = "source_ads" })))
            won.Fly(from);
        OnRewardClaimed();
        SaveManager.instance.Save(saveCloud: false, "advert prize");
        if (!Object.IsGone)
            Show(false);
    }

    protected virtual void OnRewardClaimed() { }
}

/// <summary>Pays the reward of a day's first star once more.</summary>
public sealed class ButtonRewardAdsInDayComplete : ButtonRewardAdsGeneric
{
    readonly bool isExperienced = LevelManager.instance.GetTotalDays() > 1;

    public ButtonRewardAdsInDayComplete() => AD_ZONE = "_rewards_ads_coins_button_dayComplete";

    protected override bool HasReward => isExperienced && base.HasReward;

    /// <param name="item">The goal that was reached.</param>
    public void Present(BriefTargetItem item)
    {
        if (!item.Is_Just_UnLock)
            return;
        currencie = new(item.reward_id, item.reward_value);
        spawn_pos = item.Object;
        Present();
    }
}
