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
        outfit_level = OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id);
        if (outfit_level is null) return;
        Paint(root => OutfitPicture.Build(root, outfit_level), LocalizationManager.instance.GetText(outfit_level.IsCollected ? "txt_repeated" : "txt_new"));
        if (RarityArt(outfit_level.rarity) is { } rarity) OnFront.Picture(rarity, 30, y: 62);
        if (piece.rented) OnFront.Picture("clock", 36, 40, 58);
        flying = OutfitManager.instance.Win(piece);
        if (flying is { } refund) duplicated_bonus = Badge(refund);
    }

    static string? RarityArt(OutfitManager.RarityId rarity) => rarity switch
    {
        OutfitManager.RarityId.White => null,
        OutfitManager.RarityId.Purple => "rarity-violet",
        _ => $"rarity-{rarity}".ToLowerInvariant(),
    };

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
