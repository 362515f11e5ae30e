namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The small shop beside the button of a power-up. It sells another one to players who have used up theirs.
/// </summary>
public sealed class PowerUpOverlayBuy : Component
{
    const float Width = 190;
    const float AboveButton = 150;

    readonly Sprite img_power;
    readonly SceneObject offer_img;
    readonly Label selection_stock;
    readonly Label buy_price;
    readonly DoubleClick purchase = new();
    PowerUpOverlaySlot? slot;

    PowerUpDTO Power =>
        slot?.Power
        ?? throw new InvalidOperationException("The shop has no power-up to sell, because SetData hasn't been called.");

    /// <param name="parent">The object to build the shop on.</param>
    internal PowerUpOverlayBuy(SceneObject parent)
    {
        parent.Add<Group>();
        Panel
            .Build(parent, Width, 0, default)
            .Close(() => OnClick("exit"))
            .Row(Goods)
            .Get(out SceneObject row)
            .Next($"0", () => OnClick("buy"), icon: "gem", height: 60, width: Width - 70)
            .Named("buy")
            .Get(out buy_price);
        img_power = row.Find("power")!.GetRequired<Sprite>();
        selection_stock = row.Find("stock")!.GetRequired<Label>();
        offer_img = row.Find("offer")!;
    }

    static void Goods(Box row) =>
        row.Picture("power-fast", 64)
            .Named("power")
            .Display($"0", 24)
            .Named("stock")
            .Display($"x2", 24, isGain: true)
            .Named("offer");

    public void SetData(PowerUpOverlaySlot parent_slot, SpriteDict spriteDict)
    {
        slot = parent_slot;
        if (spriteDict.GetSprite(Power.id) is { } icon)
            img_power.Picture = icon;
        OnStockChange(punch: false);
        buy_price.Text = Numbers.Format(Power.price.value);
        var position = parent_slot.Object.WorldPosition + new Vector2(0, AboveButton);
        Object.WorldPosition = position with { X = Math.Min(position.X, View.Size.X / 2 - Width * .65f) };
        CheckDuplicateBoosterBuyImg();
    }

    /// <summary>Shows or hides the sign that there are two for the price of one.</summary>
    public void CheckDuplicateBoosterBuyImg() => offer_img.Active = GameConfig.CanDuplicateBoosterBuy();

    public void OnStockChange(bool punch)
    {
        selection_stock.Words = $"{Power.Stock}";
        if (punch)
            UIAnimationUtils.SafePunch(selection_stock.Object, new(.25f), .3f);
    }

    public void OnClick(string id)
    {
        if (id == "buy" && !purchase.IsSecond())
            Buy();
        else if (id == "exit")
        {
            PowerUpIngameManager.instance?.HideBuyMenu();
            SoundManager.instance.PlayFx("ui-click");
        }
    }

    void Buy()
    {
        var price = new Price(Power.price, buy_price) { CannotAfford = () => UhUhTxt(buy_price) };
        if (!Checkout.Sell($"powerup-{Power.id}", TrackingAnalManager.SINK_POWERUP, price, AddStock))
            return;
        OnStockChange(punch: true);
        slot!.OnStockChange(punch: false);

        void AddStock() =>
            Power.AddStock(GameConfig.CanDuplicateBoosterBuy() ? 2 : 1, TrackingAnalManager.SOURCE_SOFT_IAP);
    }

    /// <summary>Shakes a price and plays a sound, because the player can't afford it.</summary>
    public static void UhUhTxt(Label txt_pro)
    {
        UIAnimationUtils.SafePunchColor(txt_pro, new(1, 0, 0), .2f);
        UIAnimationUtils.SafePunch(txt_pro.Object, new(.25f), .3f, vibrato: 5);
        SoundManager.instance.PlayFx("order-wrong");
    }
}
