namespace Kettlorum.Game.Minigames;

/// <summary>
/// The buttons that start a turn of the machine. The first one gives a single capsule. It costs a free turn if the
/// player has any, otherwise watching an advert if one is available, otherwise gems. The second one gives several
/// capsules at a discount.
/// </summary>
public sealed class GachaGameSpinButton : Component
{
    public const string Free = "spin-free";
    public const string Gems = "spin-gems";
    public const string GemsX5 = "spin-gems-x5";
    public const string Ads = "spin-ads";

    const float Width = 236;
    const float Height = 76;
    const float Spacing = 24;
    const float ScaleSeconds = .3f;

    SceneObject row = null!;

    /// <summary>True while the player watches an advert for a turn.</summary>
    bool isWatchingAdvert;

    /// <summary>
    /// True if the last turn with the first button cost no gems. If the next one costs gems, the player has to confirm
    /// it, because they may have kept pressing without reading the price.
    /// </summary>
    bool wasFree;

    static string Advert => $"{PrizeId.RewardGachaSpin}";
    static PrizeManager.PrizeDTO? Prize => PrizeManager.instance.GetPrize(PrizeId.RewardGachaSpin);

    protected override void Created() => row = Object.AddChild("row");

    protected override void Started()
    {
        AdsManager.instance.onEndReward += OnEndReward;
        RefreshSpinButton();
    }

    protected override void Destroyed()
    {
        if (AdsManager.Exists)
            AdsManager.instance.onEndReward -= OnEndReward;
        if (isWatchingAdvert && LoadingManager.Exists)
            LoadingManager.instance.HideLoading();
    }

    public void RefreshSpinButton()
    {
        row.DestroyChildren();
        var left = GachaManager.instance.Free_spins;
        wasFree |= left > 0;
        if (left > 0)
            Place(-1, new("btn_left_spin", ("[0]", $"{left}")))
                .Next("capsule_turn", () => OnClick(Free), "capsule", Height, Width)
                .Named(Free);
        else if (Prize is { CanClaim: true } && AdsManager.instance.CanReward(Advert))
            Place(-1, "capsule_one").Next("btn_watch_ad", () => OnClick(Ads), "play", Height, Width).Named(Ads);
        else
            Place(-1, "capsule_one")
                .Button(
                    Price(DailyLoginManager.NormalSpinPrice),
                    () => OnClick(Gems),
                    icon: "gem",
                    height: Height,
                    width: Width
                )
                .Named(Gems); // Only free turns and adverts get a glowing button.
        Place(1, new("capsule_several", ("[0]", $"{GameConfig.gacha_cound_spin_x}")))
            .Button(
                Price(DailyLoginManager.PlusSpinPrice),
                () => OnClick(GemsX5),
                icon: "gem",
                height: Height,
                width: Width
            )
            .Named(GemsX5);
        Grow(0, 1, Ease.OutBack);
    }

    Box Place(int side, Words caption)
    {
        var place = row.AddChild("place");
        place.X = side * (Width + Spacing) / 2;
        return place.Box().Display(caption, 21).At(0, 56);
    }

    static Words Price(CurrencySTO price) => $"{price.value}";

    public void DoHide() => Grow(1, 0, Ease.InBack);

    void Grow(float from, float to, Ease ease)
    {
        Tweens.Kill(row);
        row.Scale = new(from);
        row.ScaleTo(to, ScaleSeconds).WithEase(ease).InRealTime();
    }

    /// <param name="id">
    /// The name of the button: <see cref="Free"/>, <see cref="Gems"/>, <see cref="GemsX5"/> or <see cref="Ads"/>.
    /// </param>
    /// <param name="is_FirstPlay">If true, the guide has led the player here for their first turn.</param>
    public void OnClick(string id, bool is_FirstPlay = false)
    {
        if (GachaGame.instance.is_playing)
            return;
        if (id == Free)
            UseFreeSpin(is_FirstPlay);
        else if (id == Gems && wasFree)
            AskForGems();
        else if (id == Gems)
            Buy(id, 1, DailyLoginManager.NormalSpinPrice, is_FirstPlay);
        else if (id == Ads)
            TryReward();
        else if (id == GemsX5)
            Buy(id, GameConfig.gacha_cound_spin_x, DailyLoginManager.PlusSpinPrice, is_FirstPlay);
    }

    void AskForGems()
    {
        var price = DailyLoginManager.NormalSpinPrice;
        PopupManager.instance.ShowPopup<PopupConfirmSpend>(
            PopupId.ConfirmSpend,
            popup =>
            {
                popup.Register = false; // Keeps the machine visible.
                popup.SetData(
                    price.currency_id,
                    price.value,
                    "capsule_last_free",
                    () =>
                    {
                        if (IsDestroyed)
                            return;
                        wasFree = false;
                        Buy(Gems, 1, price, is_FirstPlay: false);
                    },
                    null
                );
            }
        );
    }

    static void UseFreeSpin(bool is_FirstPlay)
    {
        if (GachaManager.instance.Free_spins == 0)
            return;
        GachaGame.instance.PlayGacha(1, is_FirstPlay);
        GachaManager.instance.ConsumeFreeSpin();
        SoundManager.instance.PlayFx("ui-click");
    }

    void TryReward()
    {
        if (isWatchingAdvert)
            return;
        isWatchingAdvert = Prize is { CanClaim: true } && AdsManager.instance.ShowReward(Advert);
        if (isWatchingAdvert)
            LoadingManager.instance.ShowLoading();
        else
            SoundManager.instance.PlayFx("order-wrong");
    }

    void OnEndReward(bool success, string adZone)
    {
        if (isWatchingAdvert && adZone == Advert)
            OnEndedReward(success);
    }

    void OnEndedReward(bool success)
    {
        isWatchingAdvert = false;
        wasFree = true;
        LoadingManager.instance.HideLoading();
        if (!success || Prize is not { CanClaim: true } prize)
            return;
        prize.Claim();
        GachaGame.instance.PlayGacha(1);
        SaveManager.instance.Save(saveCloud: false, "advert-spin");
    }

    void Buy(string id, int plays, CurrencySTO price, bool is_FirstPlay)
    {
        // The player may have got a free turn while the confirmation was open. The button for gems no longer exists
        // then.
        if (row.All<Button>().FirstOrDefault(button => button.Object.Name == id)?.Object is not { } button)
            return;
        Checkout.Sell(
            "spin",
            TrackingAnalManager.SINK_GACHA,
            new Price(price, button.GetInChildren<Label>()) { ParticleOrigin = button.WorldPosition },
            () => GachaGame.instance.PlayGacha(plays, is_FirstPlay)
        );
    }
}
