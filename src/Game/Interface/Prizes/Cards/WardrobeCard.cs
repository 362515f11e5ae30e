namespace Kettlorum.Game;

/// <summary>Something that the player's cook can show from now on. What he could already comes back as tickets.</summary>
public abstract class WardrobeCard : PrizeCard
{
    const float BadgeAfter = .9f, BadgeSeconds = .3f;

    /// <summary>Null while there is nothing on it.</summary>
    OutfitManager.RarityId? rarity;

    SceneObject? duplicated_bonus;

    internal override bool IsLarge => true;

    protected override bool IsBigDeal => rarity == OutfitManager.RarityId.Orange;

    /// <param name="picture">Somebody who shows it.</param>
    /// <param name="rarity">White for what everybody has.</param>
    /// <param name="refund">What came back for it, if the player had it before.</param>
    private protected void Show(Template picture, OutfitManager.RarityId rarity, CurrencySTO? refund)
    {
        (this.rarity, flying) = (rarity, refund);
        Paint(picture, LocalizationManager.instance.GetText(refund is null ? "txt_new" : "txt_repeated"));
        if (rarity != OutfitManager.RarityId.White) OnFront.Picture(RarityMark.Of(rarity), 30, y: 62);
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
        if (rarity is null) return;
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
