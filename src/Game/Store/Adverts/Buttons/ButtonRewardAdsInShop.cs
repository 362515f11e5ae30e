namespace Kettlorum.Game.Store;

/// <summary>
/// A button that slides in at the edge of the screen while the player can get gems for watching an advert. While it's
/// hidden, it checks every three seconds whether there is an advert.
/// </summary>
public abstract class SlidingAdvertButton : Component
{
    const float SlideSeconds = .5f;
    const int TicksBetweenChecks = 3;

    private protected const PrizeId prize_id = PrizeId.RewardAdsGems;

    int n_tick;

    /// <summary>The hidden position, relative to the visible one.</summary>
    public Vector2 pos_hide = new(0, 160);

    private protected bool is_show { get; private set; }

    private protected abstract bool CanShow { get; }

    protected override void Created()
    {
        Object.Position = pos_hide;
        Build();
    }

    private protected abstract void Build();

    protected override void Started()
    {
        PrizeManager.instance.onTick += OnTick;
        DoTick();
    }

    protected override void Destroyed()
    {
        if (PrizeManager.Exists)
            PrizeManager.instance.onTick -= OnTick;
    }

    void OnTick()
    {
        if (!is_show && ++n_tick % TicksBetweenChecks == 0)
            CheckForAdvert();
    }

    private protected virtual void CheckForAdvert() => DoTick();

    private protected void DoTick() =>
        Slide(
            CanShow
                && PrizeManager.instance.GetPrize(prize_id) is { CanClaim: true }
                && AdsManager.instance.CanReward($"{prize_id}")
        );

    private protected void Slide(bool isShown)
    {
        if (is_show == isShown)
            return;
        is_show = isShown;
        Tweens.Kill(Object);
        Object.MoveTo(isShown ? default : pos_hide, SlideSeconds).WithEase(Ease.OutQuad).InRealTime();
    }
}

/// <summary>
/// The button in the shop. For watching an advert, the player gets gems, a few spices and tokens of the season.
/// </summary>
public sealed class ButtonRewardAdsInShop : SlidingAdvertButton
{
    internal const float Width = 268;

    const string Zone = "reward_ads_button_in_shop";
    const string Tag = "source_ads";

    /// <summary>
    /// How many times the button checks for an advert. If there has been none by then, it stays hidden until the shop
    /// opens again.
    /// </summary>
    const int MaxChecks = 5;

    readonly bool isExperienced = LevelManager.instance.GetTotalDays() > 1;

    SceneObject button = null!; // Set in Created.
    int d_tick;

    private protected override bool CanShow => isExperienced;

    /// <summary>
    /// True if there is enough space for the button. The currency bars get wider with large amounts, and some languages
    /// have a long label.
    /// </summary>
    bool HasRoom => Object.Parent!.WorldPosition.X + button.Size.X / 2 < HudBalanceMesh.instance.LeftEnd;

    private protected override void Build() =>
        Object
            .Box()
            .Button("product_gemsads", OnClick, icon: "advert", height: 50, width: Width)
            .Named("gems for a look")
            .Get(out button!);

    protected override void LateStep() => button.Active = HasRoom;

    private protected override void CheckForAdvert()
    {
        if (++d_tick <= MaxChecks)
            DoTick();
    }

    void OnClick()
    {
        Slide(false);
        d_tick = 0;
        AdsManager.instance.Watch($"{prize_id}", Zone, OnEndedReward);
    }

    void OnEndedReward(bool success)
    {
        if (success && PrizeManager.instance.GetPrize(prize_id) is { CanClaim: true } prize)
        {
            prize.Claim();
            PopupClaimPrize.CreateSequence(
                new()
                {
                    Prizes =
                    [
                        .. Prize.Of(new(prize.reward_id, AdsPurchaseManager.AmountOf(prize), Tag)),
                        .. Prize.Of(new(CurrencyId.Spices, Chance.Shared.Next(3, 6), Tag)),
                        .. Prize.Of(new(TokenEventManager.EVENT_CURRENCY, GlobalEventConfig.TokensForAdvert, Tag)),
                    ],
                },
                save_on_cloud: false
            );
        }
        if (!Object.IsDestroyed)
            DoTick();
    }
}
