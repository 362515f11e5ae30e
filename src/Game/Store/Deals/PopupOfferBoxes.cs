namespace Kettlorum.Game;

/// <summary>Two things side by side in a warm oven, and a price below each. Fewer than two are not worth a window.</summary>
public abstract class PopupOfferBoxes : PopupOffer
{
    /// <param name="Product">Its price.</param>
    /// <param name="Picture">What it looks like.</param>
    /// <param name="Goods">What is in it.</param>
    /// <param name="Bonus">What comes on top, or how much better it is. Empty for nothing.</param>
    private protected sealed record OfferBox(PurchaseManager.ProductDTO Product, string Picture, IEnumerable<(string Icon, string Text)> Goods, string Bonus);

    private protected IReadOnlyList<OfferBox> offer_boxes = [];

    private protected virtual Words Title => "flash_title";

    protected override void Fill()
    {
        if (offer_boxes.Count < 2)
        {
            ByeBye();
            return;
        }
        Window(Title, 860, 480, [.. offer_boxes.Take(2).Select(static box => box.Product)]).Piece("oven", 0, 0, oven =>
        {
            oven.Picture("interface/store/oven", 720, 0, 2);
            foreach (var (i, box) in offer_boxes.Take(2).Index()) Show(oven.Place($"box {i + 1}", new(i * 260 - 130, -34)), box);
            Decorate(oven);
        }).At(0, 0);
    }

    static void Show(SceneObject place, OfferBox box)
    {
        place.Picture(box.Picture, 150, 0, -10);
        var goods = place.Line(6);
        goods.Y = 92;
        foreach (var (icon, text) in box.Goods)
        {
            goods.Picture(icon, 30);
            goods.Display($"{text}", 18);
        }
        if (box.Bonus.Length > 0) place.Nine("badge", 112, 32, 62, 52).Object.Display($"{box.Bonus}", 15);
    }

    private protected virtual void Decorate(SceneObject oven) { }

    private protected static string More(float offer) => offer > 0 ? $"+{Percent(offer)} {new Words("offer_more")}" : "";
}

/// <summary>Two sums of money, each with something on top.</summary>
public sealed class PopupOfferItem : PopupOfferBoxes
{
    public void SetData(IReadOnlyList<PurchaseManager.ItemDTO> items) => offer_boxes =
    [
        .. items.Select(static item => new OfferBox(
            item, item.icon_id, [(CurrencyIcons.Of(item.reward.currency_id), Goods.GetNiceQuantity(item.reward.value))],
            item.offer > 0 ? $"+{MathF.Round(item.reward.value * item.offer)} {new Words("free")}" : "")),
    ];
}

/// <summary>Two packs.</summary>
public class PopupOfferPack : PopupOfferBoxes
{
    public void SetData(IReadOnlyList<PurchaseManager.OfferDTO> offers) => offer_boxes =
    [
        .. offers.Select(static pack => new OfferBox(pack, pack.icon_id, pack.rewards.Select(static sum => (CurrencyIcons.Of(sum.currency_id), Goods.GetNiceQuantity(sum.value))), More(pack.offer))),
    ];
}

/// <summary>Two packs that are warm for some hours.</summary>
public sealed class PopupOfferPack2 : PopupOfferPack
{
    FlashDealManager.FlashDealDTO? deal;

    public void SetData(FlashDealManager.FlashDealDTO d)
    {
        deal = d;
        string[] packs = [d.parameters.GetString("pack1"), d.parameters.GetString("pack2")];
        SetData([.. packs.Select(PurchaseManager.instance.FindOffer).OfType<PurchaseManager.OfferDTO>()]);
    }

    private protected override void Decorate(SceneObject oven)
    {
        var sign = oven.Plate(250, 40, 0, -146, 18);
        if (deal is not null) sign.Object.Add(new FlashDeal(sign)).Init(deal);
    }

    private protected override void Bought() => FlashDealManager.instance.ConsumeDeal(deal);
}
