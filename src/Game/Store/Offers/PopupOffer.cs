namespace Kettlorum.Game;

/// <summary>
/// What all windows that sell for money have in common: the price stands on the button, "no" is as large as "yes", and whoever has bought something
/// goes on where he was.
/// </summary>
public abstract class PopupOffer : UiPopup
{
    private protected const float Width = 860, Height = 430, ShelfY = -129;

    const float ButtonHeight = 68;

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Coins, CurrencyId.Gems, CurrencyId.Ingredients));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        Fill();
        RealTimer.instance.onTick += OnTick;
        OnTick();
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (RealTimer.Exists) RealTimer.instance.onTick -= OnTick;
    }

    protected abstract void Fill();

    /// <summary>Once a second: for what has an end.</summary>
    protected virtual void OnTick() { }

    private protected Panel Window(Words title, float width = Width, float height = Height, params ReadOnlySpan<PurchaseManager.ProductDTO> products)
    {
        var all = products.ToArray();
        var wide = all.Length > 2 ? 206 : 236;
        return Object.Popup(width, height, new(0, -25)).Ribbon(title).Close(() => OnClick("close")).Foot(foot =>
        {
            foot.Push();
            foreach (var product in all) foot.Button($"{product.PriceStamp}", () => Buy(product.pid), height: ButtonHeight, width: wide).Named(product.pid);
            foot.Button("offer_no_thanks", () => OnClick("close"), height: ButtonHeight, width: wide).Named("no").Push();
        });
    }

    /// <summary>A board with something on it.</summary>
    private protected static void Shelf(SceneObject room, float width, float y = ShelfY)
    {
        var board = room.Child("board");
        (board.Y, board.Size) = (y, new(width, 40));
        board.Add(new NineSprite("interface/store/board"));
    }

    /// <summary>What is in it, two beside each other. What there is none of leaves no gap.</summary>
    private protected static void Goods(SceneObject room, PurchaseManager.OfferDTO3 offer, Vector2 from, float down = 62)
    {
        const float Icon = 50, Across = 190;
        var goods = ShopPacksItemGenericPacks.Goods(offer).ToList();
        var columns = goods.Count > 6 ? 3 : 2;
        foreach (var (i, (icon, text)) in goods.Index())
        {
            var place = from + new Vector2(i % columns * Across * 2 / columns, -(i / columns) * down);
            room.Picture(icon, Icon, place.X, place.Y);
            room.Read($"{text}", 26, place.X + Icon * .7f, place.Y, align: 0);
        }
    }

    /// <summary>"150%"</summary>
    private protected static string Percent(float share) => $"{Numbers.Text(MathF.Round(share * 100))}%";

    private protected static string Left(int seconds) => LocalizationManager.instance.GetTimeShort(TimeSpan.FromSeconds(seconds));

    private protected virtual string Source => GetType().Name;

    private protected void Buy(string pid)
    {
        SoundManager.instance.PlayFx("ui-click");
        cg.Interactable = false;
        PurchaseManager.instance.BuyProductID(pid, Source, OnPurchaseIAP);
    }

    void OnPurchaseIAP(bool success, string pid)
    {
        if (Object.IsGone) return;
        if (success) Exit();
        else cg.Interactable = true;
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
