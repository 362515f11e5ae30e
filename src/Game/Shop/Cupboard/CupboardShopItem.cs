namespace Kettlorum.Game.Shop;

/// <summary>A pack of spices for sale in the cupboard.</summary>
public sealed class CupboardShopItem : Component
{
    const float Width = 290;
    const float Thumb = 190;

    CupboardShop shop = null!;
    SoftPurchaseManager.ItemDTO item = null!;
    Sprite img_thumb = null!;
    Label txt_price = null!;

    internal static CupboardShopItem Build(Box row, CupboardShop shop, SoftPurchaseManager.ItemDTO item)
    {
        row.Piece(item.pid, Width, 0, static place => place.Add(new ColumnLayout { FitsHeight = true }))
            .Get(out SceneObject place);
        var pack = place.Add(new CupboardShopItem());
        new Box(place, Width).Card(
            card =>
                card.Gap(4)
                    .Piece("thumb", Thumb, Thumb, thumb => thumb.Add(new Sprite(Pieces.ArtOf(item.icon_id))))
                    .Get(out pack.img_thumb!)
                    .Text(new(item.loc_title), 24)
                    .Button(
                        $"0",
                        () => pack.OnClick("purchase"),
                        Tone.Green,
                        CurrencyIcons.Of(item.price.currency_id),
                        height: 68,
                        width: 190
                    )
                    .Named("purchase")
                    .Get(out pack.txt_price!)
                    .Gap(4),
            spacing: 14
        );
        pack.SetData(shop, item);
        return pack;
    }

    public void SetData(CupboardShop shop, SoftPurchaseManager.ItemDTO item)
    {
        this.shop = shop;
        this.item = item;
        txt_price.Text = Numbers.Format(item.price.value);
    }

    public void Refresh() => SetData(shop, item);

    /// <summary>Shows what is in the pack, before the player pays anything.</summary>
    public void OnClick(string id)
    {
        if (id == "purchase")
            PopupManager.instance.ShowPopup<PopupItemDescription>(
                PopupId.ItemDescription,
                popup =>
                    popup.SetData(
                        item.pid,
                        img_thumb.Picture,
                        item.loc_title,
                        dynamic_title: false,
                        [],
                        item.loc_description,
                        locked: false,
                        item.price,
                        OnConfirm,
                        item.species?.Sum() ?? 0
                    )
            );
        SoundManager.instance.PlayFx("ui-click");
    }

    void OnConfirm(Vector2 price_pos) => shop.Purchase(item, price_pos);
}
