namespace Kettlorum.Game.Minigames;

/// <summary>
/// The capsule machine: the keychains in it, the turns that cost nothing, and what a season hides in it. Whoever turns it, begins at
/// <see cref="GachaGame"/>.
/// </summary>
public sealed partial class GachaManager : ItemCollectManager<GachaManager.GachaId, GachaLevelDTO, GachaDTO>
{
    public enum GachaId
    {
        None,
        Keychain,
    }

    /// <summary>From everyday to once in a summer. White things never fall out of the machine.</summary>
    public enum RarityId
    {
        White,
        Green,
        Blue,
        Purple,
        Orange,
    }

    /// <summary>A keychain out of the machine's album.</summary>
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

    /// <summary>The way to the machine has been pointed at since the game began.</summary>
    public bool isShow_ShopHelp { get; private set; }

    public bool CanShow_ShopHelp
    {
        get => !isShow_ShopHelp;
        set => isShow_ShopHelp = !value;
    }

    ShopWindow.ShopCategoryId LastCategoryId = ShopWindow.ShopCategoryId.Outfits;

    /// <summary>Where the player comes back to in the shop. Only what the machine holds counts: clothes and dances.</summary>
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

    protected override void Gone()
    {
        base.Gone();
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }
}
