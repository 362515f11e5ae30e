namespace Kettlorum.Game.Minigames;

/// <summary>
/// A keychain from the capsule machine. When the player takes it, it flies to the album's button, if that's visible.
/// The refund for a duplicate is the same as for clothes.
/// </summary>
public sealed class PopupClaimKeychain(GachaLevelDTO item) : Prize
{
    bool isNew;

    internal override PrizeVessel Vessel => PrizeVessel.Capsule;
    internal override OutfitManager.RarityId Rarity => (OutfitManager.RarityId)item.rarity;
    internal override bool IsLarge => true;
    internal override bool IsBigDeal => isNew;

    private protected override void Credit()
    {
        isNew = !item.IsCollected;
        GachaManager.instance.Adquire(item.id, item.name);
        if (!isNew)
            Refund(DuplicateRefund);
    }

    internal override void Draw(PrizeCard card)
    {
        card.Paint(root => KeychainPicture.Build(root, item, .56f), new(item.name), !isNew);
        card.Mark(Rarity);
        if (Refunded is { } refund)
            card.AddRefund(refund);
    }

    internal override void OnTaken(SceneObject card)
    {
        base.OnTaken(card);
        if (GachaGame.Current?.btn_album is not { } album)
            return;
        card.FlyCoinsInto(album, item.charm, coins: 1);
        SoundManager.instance.PlayFx("collect-item");
    }
}
