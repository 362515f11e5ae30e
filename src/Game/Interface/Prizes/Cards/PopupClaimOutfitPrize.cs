namespace Kettlorum.Game;

/// <summary>Something to wear, and who would wear it. What the player has already comes back as tickets.</summary>
public sealed class PopupClaimOutfitPrize : PrizeCard
{
    const float BadgeAfter = .9f, BadgeSeconds = .3f;

    OutfitLevelDTO? outfit_level;
    SceneObject? duplicated_bonus;

    internal override bool IsLarge => true;

    protected override bool IsBigDeal => outfit_level?.rarity == OutfitManager.RarityId.Orange;

    /// <summary>It hangs in the wardrobe from now on.</summary>
    public void SetData(OutfitCatalogManager.OutfitOfferPieceDTO piece)
    {
        if (OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id) is not { } item) return;
        Show(item, OutfitManager.instance.Win(piece));
        if (piece.rented) OnFront.Picture("clock", 36, 40, 58);
    }

    /// <param name="item">It hangs there already.</param>
    /// <param name="refund">What came back for it, if the player had it before.</param>
    internal void Show(OutfitLevelDTO item, CurrencySTO? refund)
    {
        (outfit_level, flying) = (item, refund);
        Paint(root => OutfitPicture.Build(root, item), LocalizationManager.instance.GetText(refund is null ? "txt_new" : "txt_repeated"));
        if (item.rarity != OutfitManager.RarityId.White) OnFront.Picture(RarityMark.Of(item.rarity), 30, y: 62);
        if (refund is { } tickets) duplicated_bonus = Badge(tickets);
    }

    SceneObject Badge(CurrencySTO refund)
    {
        var badge = OnFront.Child("duplicate");
        (badge.Y, badge.Scale) = (-70, default);
        badge.Nine("plate-locked", 84, 30);
        badge.Picture(CurrencyIcons.Of(refund.currency_id), 26, -22, 1);
        badge.Display(Plus(refund.value), 18, 16, 1);
        return badge;
    }

    public override void OnPreArrive()
    {
        if (outfit_level is null) return;
        base.OnPreArrive();
        if (duplicated_bonus is not null) After(BadgeAfter, ShowDuplicated);
    }

    void ShowDuplicated()
    {
        if (duplicated_bonus is not { } badge) return;
        var rest = badge.Y;
        badge.Y -= 30;
        badge.MoveYTo(rest, BadgeSeconds).By(Ease.OutBack);
        badge.ScaleTo(1, BadgeSeconds).By(Ease.OutBack);
    }

    internal override void LieAt(Vector2 slot, float size)
    {
        base.LieAt(slot, size);
        if (!HasCall(nameof(ShowDuplicated))) ShowDuplicated();
    }
}
