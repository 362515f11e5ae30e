namespace Kettlorum.Game;

/// <summary>The capsule opens, and what was in it flies out.</summary>
public sealed class PopupGachaClaimPrize : PopupClaimPrize
{
    protected override void PlayChest() => SoundManager.instance.PlayFx("capsule-open");

    internal void SetData(int capsule_color, IEnumerable<GachaGame.WonKeychain> keychains, IEnumerable<GachaGame.WonOutfit> outfits, IEnumerable<GachaGame.WonDance> dances)
    {
        SavesOnCloud = false;
        foreach (var (item, isNew) in keychains) Deal<PopupClaimKeychain>().SetData(item, isNew);
        foreach (var (item, refund) in outfits) Deal<PopupClaimOutfitPrize>().Show(item, refund);
        foreach (var (item, refund) in dances) Deal<PopupClaimDancePrize>().Show(item, refund);
        Set("", PrizeChest.Capsules[capsule_color]);
    }

    /// <summary>A keychain that was won elsewhere.</summary>
    internal void SetData(GachaGame.WonKeychain keychain, bool save_on_cloud)
    {
        SetData(capsule_color: 0, [keychain], [], []);
        SavesOnCloud = save_on_cloud;
    }
}

/// <summary>A keychain out of the capsule machine. When the player takes it, it flies to the album.</summary>
public sealed class PopupClaimKeychain : PrizeCard
{
    GachaLevelDTO item = new();
    bool isNew;

    internal override bool IsLarge => true;

    protected override bool IsBigDeal => isNew;

    public void SetData(GachaLevelDTO item, bool isNew)
    {
        (this.item, this.isNew) = (item, isNew);
        Paint(root => KeychainPicture.Build(root, item, .62f), LocalizationManager.instance.GetText(isNew ? "txt_new" : "txt_repeated"));
        OnFront.Picture(RarityMark.Of((OutfitManager.RarityId)item.rarity), 30, y: 62);
    }

    public override void EmitPrize()
    {
        if (GachaGame.Current?.btn_album is not { } album) return;
        Object.PayInto(album, item.charm, coins: 1);
        SoundManager.instance.PlayFx("collect-item");
    }
}
