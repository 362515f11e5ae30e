namespace Kettlorum.Game.Minigames;

/// <summary>
/// The data of the capsule machine: its keychains, the player's free turns, and the seasons. The machine itself is <see
/// cref="GachaGame"/>.
/// </summary>
public sealed partial class GachaManager : ItemCollectManager<GachaManager.GachaId, GachaLevelDTO, GachaDTO>
{
    public enum GachaId
    {
        None,
        Keychain,
    }

    /// <summary>The rarities, from the most common to the rarest. The machine never gives anything white.</summary>
    public enum RarityId
    {
        White,
        Green,
        Blue,
        Purple,
        Orange,
    }

    /// <summary>Identifies a keychain of the album.</summary>
    public sealed record KeychainPieceDTO(GachaId keychain_id, string selection_id);

    public static new GachaManager instance =>
        (GachaManager)ItemCollectManager<GachaId, GachaLevelDTO, GachaDTO>.instance;

    public GachaManager()
    {
        var content = CapsuleTable.Read();
        items = [content.Album];
        gacha_event = content.Events;
        Prizes = content.Prizes;
    }

    public GachaDTO Album => items[0];

    /// <summary>What a capsule may hold.</summary>
    public IReadOnlyList<GachaGame.GachaPrizeDTO> Prizes { get; }

    /// <summary>True once the hand that points at the machine's button has been shown in this session.</summary>
    public bool isShow_ShopHelp { get; private set; }

    public bool CanShow_ShopHelp
    {
        get => !isShow_ShopHelp;
        set => isShow_ShopHelp = !value;
    }

    ShopWindow.ShopCategoryId LastCategoryId = ShopWindow.ShopCategoryId.Outfits;

    /// <summary>
    /// Stores the tab of the shop that the player opened last. All tabs except clothes and dances are ignored, because
    /// the machine contains nothing from them.
    /// </summary>
    public void SetLastShopCategoryId(ShopWindow.ShopCategoryId CategoryId)
    {
        if (CategoryId is ShopWindow.ShopCategoryId.Outfits or ShopWindow.ShopCategoryId.Dance)
            LastCategoryId = CategoryId;
    }

    public ShopWindow.ShopCategoryId GetLastShopCategoryID() => LastCategoryId;

    public override void OnLoadData()
    {
        base.OnLoadData();
        gacha_event.OnLoadData();
        if (SaveManager.FIRST_LOAD)
            Tracking.instance.onRemoteUpdate += OnRemoteUpdate;
        OnRemoteUpdate();
    }

    protected override void InstanceDestroyed()
    {
        base.InstanceDestroyed();
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }
}
