using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Shop;

/// <summary>
/// The shelf that sells bundles and gems. At first, the player sees only a few of them, and a bead curtain hides the
/// others. Once the player has opened the curtain, it stays open until they leave the shop.
/// </summary>
public sealed class ShopPacksMainContent : ShopPacksPurchaseContent
{
    const int MostCardsInPreview = 2;
    const float CurtainSeconds = .4f;

    static readonly string[] GenericPacks_ids =
    [
        PID_GENERIC_SUPER_PACK_V8,
        PID_GENERIC_MEGA_PACK_V8,
        PID_GENERIC_PACK_TRAVEL_V8,
        PID_GENERIC_PACK_BATTLE_V8,
        PID_GENERIC_PACK_COLLECTOR_V8,
    ];

    static readonly string[] gems =
    [
        PID_GEMS_1_V8,
        PID_GEMS_2_V8,
        PID_GEMS_3_V8,
        PID_GEMS_4_V8,
        PID_GEMS_5_V8,
        PID_GEMS_6_V8,
    ];

    bool IsPreview = true;

    /// <summary>True if the starter pack is available, and there is a popup for it.</summary>
    static bool HasStarterPack =>
        PopupManager.instance.FindPopup(PopupId.PopupStarterPack) is not null && ThresholdShowStarterPack();

    internal override string Greeting =>
        IsPreview
            ? HasStarterPack
                ? "first"
                : "main"
            : "all";

    protected override void Started()
    {
        PopupManager.instance.onStateEnter += OnPopupState;
        VipPassManager.onChangeState += Restock; // Players with a VIP pass get more for an advert.
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        VipPassManager.onChangeState -= Restock;
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupState;
    }

    protected override void OnShow()
    {
        if (HasStarterPack)
            SpawnItem(new ShopPacksItemStarterPack(), "StarterPack");
        if (GameConfigVipPass.ThresholdShowVipPass())
            SpawnItem(new ShopPacksItemVipPass(), "VipPass");
        foreach (var pid in IsPreview ? GenerateGenericPacksIds_Preview() : GenericPacks_ids)
        {
            if (IsPreview && elements.Count >= MostCardsInPreview)
                break;
            if (PurchaseManager.instance.FindOffer3(pid) is { IsExiled: false } pack)
                SpawnItem(new ShopPacksItemGenericPacks { data = pack }, pid);
        }
        base.OnShow();
        if (IsPreview)
            HangCurtain();
    }

    /// <summary>
    /// The bundles that are visible at first. After the first two come those that fit the current screen.
    /// </summary>
    static IEnumerable<string> GenerateGenericPacksIds_Preview() =>
        [
            .. GenericPacks_ids[..2],
            .. GameManager.instance.CurrentScene switch
            {
                "LevelMap" => [PID_GENERIC_PACK_TRAVEL_V8, PID_GENERIC_PACK_COLLECTOR_V8, PID_GENERIC_PACK_BATTLE_V8],
                "BattleModeBrief" or "BattleModeResults" =>
                [
                    PID_GENERIC_PACK_BATTLE_V8,
                    PID_GENERIC_PACK_TRAVEL_V8,
                    PID_GENERIC_PACK_COLLECTOR_V8,
                ],
                _ => new[] { PID_GENERIC_PACK_COLLECTOR_V8, PID_GENERIC_PACK_TRAVEL_V8, PID_GENERIC_PACK_BATTLE_V8 },
            },
        ];

    public override IReadOnlyList<string[]> GetNewItems()
    {
        if (!IsPreview)
            return Places(gems);
        var hasAdvert = IsOn("iap_show_ads2") && ThresholdShowRewardAds() && AdsManager.instance.IsReady;
        return Places(hasAdvert ? [PID_GEMS_ADS_V5, .. gems[..3]] : gems[..4]);
    }

    void HangCurtain()
    {
        var place = AddAtEnd("curtain", 150);
        var beads = place.Picture("interface/store/curtain", 150, 0, -2);
        place
            .Box()
            .Button("store_back_room", () => OpenCurtain(beads), height: 50, width: 140)
            .Named("back room")
            .At(0, 8);
    }

    void OpenCurtain(SceneObject beads)
    {
        SoundManager.instance.PlayFx("ui-shop-open");
        beads.Pivot = new(.5f, .5f);
        beads.ScaleTo(new Vector2(.1f, 1), CurtainSeconds).WithEase(Ease.InOutSine).InRealTime().Then(CancelPreview);
    }

    /// <summary>Shows all products instead of the first few.</summary>
    public void CancelPreview()
    {
        IsPreview = false;
        ShopPacksWindow.instance.OnTabClick(category, force: true);
    }

    void OnPopupState(PopupId popup_id, string state)
    {
        if (popup_id != PopupId.PopupStarterPack || state != UiPopup.EXITING)
            return;
        if (elements.Exists(static cell => cell is ShopPacksItemStarterPack) && !ThresholdShowStarterPack())
            Show();
    }
}
