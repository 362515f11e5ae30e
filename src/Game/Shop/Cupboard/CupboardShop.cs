namespace Kettlorum.Game.Shop;

/// <summary>The page of the cupboard that sells packs of spices for gems.</summary>
public sealed class CupboardShop : CupboardCategory
{
    static readonly string[] packs =
    [
        GameConfig.PID_CUPBOARD_SPECIES1,
        GameConfig.PID_CUPBOARD_SPECIES2,
        GameConfig.PID_CUPBOARD_SPECIES3,
    ];

    readonly List<CupboardShopItem> items = [];

    public override bool Populate()
    {
        Page.Row(
            row =>
            {
                foreach (var pack in packs)
                    if (SoftPurchaseManager.instance.FindItem(pack) is { } item)
                        items.Add(CupboardShopItem.Build(row, this, item));
            },
            spacing: 20,
            height: Object.Size.Y
        );
        return true;
    }

    public override void Refresh() => items.ForEach(static item => item.Refresh());

    /// <param name="chachin_pos">Where to show the animation of the payment, if the purchase is successful.</param>
    public void Purchase(SoftPurchaseManager.ItemDTO item, Vector2 chachin_pos)
    {
        var isRefused = false;
        SoftPurchaseManager.instance.BuyProductID(
            item.pid,
            (success, pid) =>
            {
                isRefused = !success;
                OnPurchaseIAP(success, pid);
            },
            new()
        );
        if (!isRefused)
            EffectsManager.instance.Chachin(chachin_pos, item.price);
    }

    public void OnPurchaseIAP(bool success, string product_id)
    {
        // The player may have closed the cupboard in the meantime.
        if (!IsDestroyed)
            Refresh();
    }
}
