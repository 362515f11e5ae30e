namespace Kettlorum.Game;

/// <summary>Sells rest from the adverts between screens, alone or with gems.</summary>
public sealed class PopupRemoveAds : UiPopup
{
    static readonly Color night = Color.Hex("#3A2F52");

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Coins, CurrencyId.Gems));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        var store = PurchaseManager.instance;
        var (alone, withGems) = (store.FindSpecialItem(GameConfig.PID_LEVELMAP_REMOVE_ADS), store.FindOffer3(GameConfig.PID_LEVELMAP_REMOVE_ADS_GEMS));
        Object.Popup(860, 430, new(0, -25)).Ribbon("offer_noads_title").Close(() => OnClick("close"))
            .Foot(foot =>
            {
                foot.Push();
                Offer(foot, alone, "alone");
                if (withGems is { CanClaim: true }) Offer(foot, withGems, "with gems");
                foot.Button("offer_no_thanks", () => OnClick("close"), height: 68, width: 236).Named("no").Push();
            })
            .Piece("room", 796, 256, room =>
            {
                room.Add(new Fill(night));
                var board = room.Child("board");
                (board.Y, board.Size) = (-112, new(820, 40));
                board.Add(new NineSprite("interface/store/board"));
                Sleep(room.Picture("interface/store/noads", 170, -262, -8));
                Sleep(room.Picture("interface/store/noadsandgems", 170, 0, -8));
                if (withGems is not null) room.Display($"+{withGems.rewards.Sum(static reward => reward.value):N0}", 26, 116, -62);
                var penny = room.Child("penny");
                (penny.Position, penny.Scale) = (new(276, -96), new(1.3f));
                penny.Add(new Puppet("penny") { HasShadow = false });
                room.Box().Speech("noads_shh", 96, 19).At(262, 88);
            }).At(0, 22);
        PurchaseManager.onPurchaseIAPSuccess += OnPurchaseIAPSuccess;
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    /// <summary>Quiet breath.</summary>
    static void Sleep(SceneObject screen) => screen.ScaleTo(1.02f, 1.2f).By(Ease.InOutSine).Loop(yoyo: true).Real();

    void Offer(Box foot, PurchaseManager.ProductDTO? product, string name)
    {
        if (product is not null) foot.Button($"{product.PriceStamp}", () => Buy(product), height: 68, width: 236).Named(name);
    }

    void Buy(PurchaseManager.ProductDTO product)
    {
        SoundManager.instance.PlayFx("ui-click");
        cg.Interactable = false;
        PurchaseManager.instance.BuyProductID(product.pid, "PopupRemoveAds", (success, _) =>
        {
            if (!success && !Object.IsGone) cg.Interactable = true;
        });
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        PurchaseManager.onPurchaseIAPSuccess -= OnPurchaseIAPSuccess;
    }

    /// <summary>Whoever has bought anything is rid of them.</summary>
    void OnPurchaseIAPSuccess(string pid)
    {
        if (GetState() is ENTERING or ENTERED) Exit();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "close") Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED) return;
        InScene<ButtonBubbleSwitcher>.One?.Scan();
        ByeBye();
    }
}
