namespace Kettlorum.Game;

/// <summary>One sum of something: for money, for gems or coins, or for a look at an advert.</summary>
public sealed class ShopPacksItemPurchase : ShopPacksItemBase
{
    const float PictureSize = 104;

    /// <summary>One of these.</summary>
    public PurchaseManager.ItemDTO? itemDTO;

    /// <inheritdoc cref="itemDTO"/>
    public SoftPurchaseManager.ItemDTO? itemSoft;

    /// <inheritdoc cref="itemDTO"/>
    public AdsPurchaseManager.ItemDTO? adsItemDTO;

    Label? currenciePrize_txt;
    SceneObject thumb = null!;

    public override string Pid => itemDTO?.pid ?? itemSoft?.pid ?? adsItemDTO!.pid;

    /// <summary>Coins have a page to themselves.</summary>
    internal override float Width => itemSoft is { reward.currency_id: CurrencyId.Coins } ? parent.SeenWidth / 3 : MathF.Floor(parent.SeenWidth / 5);

    protected override void Fill()
    {
        thumb = Object.Picture(itemDTO?.icon_id ?? itemSoft?.icon_id ?? adsItemDTO!.icon_id, PictureSize, 0, 12);
        if (itemDTO is not null) FillMoney(itemDTO);
        else if (itemSoft is not null) FillSoft(itemSoft);
        else FillAdvert(adsItemDTO!);
    }

    void FillMoney(PurchaseManager.ItemDTO item)
    {
        item.Tick();
        var isExtended = GameConfig.IsOn("iap_extended_view_store");
        var bonus = MathF.Round(item.offer * item.reward.value);
        Amount(item.reward.value + (isExtended ? 0 : bonus), item.offer > 0 ? $"+{Numbers.Text(MathF.Round(item.VisualOffer * 100))}%" : "");
        if (item.refills is [var refill, ..] && BalanceManager.instance.GetUnlimitedRefill(refill) is { } time) Object.Display($"+{time.titleUnit}", 25, 0, 82);
        SetCooldownAndStock(item.stock, item.currentStock, item.cooldown, item.GetETA());
        if (item.CanClaim) Price($"{item.PriceStamp}");
        else SoldOut(item.cooldown, item.GetETA, thumb);
    }

    void FillSoft(SoftPurchaseManager.ItemDTO item)
    {
        Amount(item.reward.value, item.offer > 0 ? $"+{MathF.Floor(item.offer * 100)}%" : "");
        currenciePrize_txt = Price($"{item.price.value:N0}", CurrencyIcons.Of(item.price.currency_id), itemSoft?.reward.currency_id == CurrencyId.Coins ? 150 : 127);
    }

    void FillAdvert(AdsPurchaseManager.ItemDTO item)
    {
        item.Tick();
        var isDouble = GameConfigVipPass.HasVipPass();
        Amount(item.prize?.reward_value * (isDouble ? 2 : 1) ?? 0, isDouble ? "x2" : "");
        SetCooldownAndStock(item.stock, item.CurrentStock, item.cooldown, item.GetETA());
        if (item.CurrentStock > 0) Price("store_look", "advert");
        else SoldOut(item.cooldown, item.GetETA, thumb);
    }

    void Amount(float amount, string more)
    {
        if (amount == 0) return;
        var label = Object.Display($"{amount:N0}", 25, more.Length > 0 ? -26 : 0, 82);
        if (more.Length > 0) Tag(more, label.Object.X + label.TextSize.X / 2 + 36, 82);
    }

    /// <summary>How much there is, where that is not always enough.</summary>
    void SetCooldownAndStock(int stock, int currentStock, int cooldown, int eta)
    {
        if (stock == -1 || currentStock == 0 || TryGetCooldownUnit(cooldown) is not { } unit) return;
        var text = stock == 1 ? new Words("iap_first_time") : new Words(unit, ("[0]", $"{currentStock}"), ("[1]", $"{stock}"));
        var label = Object.Read(text, 15, 0, -96);
        (label.MostWidth, label.Shrinks) = (Width - 12, true);
    }

    static string? TryGetCooldownUnit(int cooldown) => cooldown switch { 86400 => "iap_day_limit", 2592000 => "iap_month_limit", -1 => "iap_account_limit", _ => null };

    public override void OnClick() => parent.PurchaseIAP(this, OnPurchaseIAP);

    internal override void Buy(Action<bool, string> answer)
    {
        if (itemDTO is not null) PurchaseManager.instance.BuyProductID(Pid, "ShopPurchases", answer);
        else if (itemSoft is not null) SoftPurchaseManager.instance.BuyProductID(Pid, answer);
        else AdsPurchaseManager.instance.BuyProductID(Pid, answer);
    }

    public override void Emit()
    {
        base.Emit();
        thumb.PunchScale(new(.15f), .25f, vibrato: 1);
    }

    void OnPurchaseIAP(bool action, string id)
    {
        if (!action && itemSoft is not null && id == Pid) MallerManager.instance.ShowMallerMenu(id, TrackingAnalManager.SOURCE_SOFT_IAP, [new(itemSoft.price, currenciePrize_txt)]);
    }
}
