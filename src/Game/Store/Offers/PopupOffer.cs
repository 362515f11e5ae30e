namespace Kettlorum.Game;

/// <summary>A window that sells for money. Whoever has bought something goes on where he was.</summary>
public abstract class PopupOffer : PopupSale
{
    private protected const float Width = 860, Height = 430, ShelfY = -129, SwaySeconds = 1.6f;

    protected override void Started()
    {
        base.Started();
        RealTimer.instance.onTick += OnTick;
        OnTick();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (RealTimer.Exists) RealTimer.instance.onTick -= OnTick;
    }

    /// <summary>Once a second: for what has an end.</summary>
    protected virtual void OnTick() { }

    private protected Panel Window(Words title, float width = Width, float height = Height, params ReadOnlySpan<PurchaseManager.ProductDTO> products)
    {
        SalePrice[] prices = [.. products.ToArray().Select(Price)];
        return Object.Popup(width, height, new(0, -25)).Ribbon(title).Close(() => OnClick("close")).Foot(foot => Foot(foot, prices.Length > 2 ? 206 : 236, prices));
    }

    private protected SalePrice Price(PurchaseManager.ProductDTO product) => new($"{product.PriceStamp}", () => Buy(product.pid), product.pid);

    /// <summary>A board with something on it.</summary>
    private protected static void Shelf(SceneObject room, float width, float y = ShelfY)
    {
        var board = room.Child("board");
        (board.Y, board.Size) = (y, new(width, 40));
        board.Add(new NineSprite("interface/store/board"));
    }

    /// <summary>What is in it, two beside each other. What there is none of leaves no gap.</summary>
    private protected static void Unpack(SceneObject room, IEnumerable<(string Icon, string Text)> basket, Vector2 from, float down = 62)
    {
        const float Icon = 50, Across = 190;
        var goods = basket.ToList();
        var columns = goods.Count > 6 ? 3 : 2;
        foreach (var (i, (icon, text)) in goods.Index())
        {
            var place = from + new Vector2(i % columns * Across * 2 / columns, -(i / columns) * down);
            room.Picture(icon, Icon, place.X, place.Y);
            room.Read($"{text}", 26, place.X + Icon * .7f, place.Y, align: 0);
        }
    }

    /// <summary>How much it is worth. Of the biggest basket that is said on a badge, which sways a little.</summary>
    private protected static void Praise(SceneObject room, PurchaseManager.OfferDTO3 basket, string worth, float x, float y)
    {
        if (basket.more_bg_id != "bigPrize")
        {
            room.Read($"{worth}", 18, x, y);
            return;
        }
        var badge = room.Nine("badge", 0, 40, x, y).Object;
        badge.Size = new(badge.Display($"{worth}", 18).PreferredSize.X + 40, 40);
        badge.Turn = -1.5f;
        badge.TurnTo(1.5f, SwaySeconds).By(Ease.InOutSine).Loop(yoyo: true).Real();
    }

    /// <summary>"150%"</summary>
    private protected static string Percent(float share) => $"{Numbers.Text(MathF.Round(share * 100))}%";

    private protected static string Left(int seconds) => LocalizationManager.instance.GetTimeShort(TimeSpan.FromSeconds(seconds));

    private protected virtual string Source => GetType().Name;

    /// <param name="pid">What the store calls it.</param>
    /// <param name="internalPid">What exactly, for the books.</param>
    /// <param name="payload">Which of several things that go by this name.</param>
    private protected void Buy(string pid, string internalPid = "", Parameters? payload = null)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (!IsReadyToBuy()) return;
        cg.Interactable = false;
        PurchaseManager.instance.BuyProductID(pid, Source, OnPurchaseIAP, internalPid, payload);
    }

    void OnPurchaseIAP(bool success, string pid)
    {
        if (Object.IsGone) return;
        if (success)
        {
            Bought();
            Exit();
        }
        else cg.Interactable = true;
    }

    /// <summary>Notes what exactly the player is about to pay for. False when that is nothing.</summary>
    private protected virtual bool IsReadyToBuy() => true;

    private protected virtual void Bought() { }
}
