namespace Kettlorum.Game.Appearance;

/// <summary>
/// Decorations as single items that can be collected. Owning one of these has no visible effect, because cafes are
/// decorated level by level: see <see cref="DecosHudManager"/>.
/// </summary>
public sealed class DecosManager : ItemCollectManager<StageId, DecoCollectionDTO, DecoCollectionStageDTO>
{
    public static new DecosManager instance =>
        (DecosManager)ItemCollectManager<StageId, DecoCollectionDTO, DecoCollectionStageDTO>.instance;

    public DecosManager() => items = [.. DecorationTable.All.Select(static cafe => new DecoCollectionStageDTO(cafe))];

    public DecoCollectionStageDTO? GetDecoStage(StageId stageid) => Array.Find(items, cafe => cafe.id == stageid);

    public static DecoCollectionDTO? GetDeco(DecoCollectionStageDTO stageDeco, string _name) =>
        stageDeco.collection.Find(deco => deco.name == _name);

    public DecoCollectionDTO? GetDecoDTO(StageId stage, string name) =>
        GetDecoStage(stage) is { } cafe ? GetDeco(cafe, name) : null;

    /// <summary>Returns true if the player owns the decoration.</summary>
    public bool isAviableDeco(StageId stageid, string name) => GetDecoDTO(stageid, name)?.IsCollected == true;

    public int DecosCollected(StageId stage) =>
        GetDecoStage(stage)?.collection.Count(static deco => deco.IsCollected) ?? 0;

    public bool Use_New_System(StageId stageID) => GetDecoStage(stageID)?.included_new_system == true;

    /// <summary>Sells a decoration. Returns false if the player can't afford it, or if it doesn't exist.</summary>
    public bool AdquireDecoByCurrency(StageId item_id, string _name, CurrencyId currency, float cost)
    {
        if (GetItem(item_id)?.GetSelection(_name) is null)
            return false;
        var price = new Price(new CurrencySTO(currency, cost)) { IsSilent = true, CannotAfford = static () => { } };
        return Checkout.Sell(_name, TrackingAnalManager.SINK_DECORATION, price, () => Adquire(item_id, _name));
    }

    /// <summary>Adds the decorations of a cafe. If it already has some, they're replaced.</summary>
    public void ImportDecos(DecoCollectionStageDTO stageDecos)
    {
        var index = Array.FindIndex(items, cafe => cafe.id == stageDecos.id);
        if (index < 0)
            items = [.. items, stageDecos];
        else
            items[index] = stageDecos;
    }
}

/// <summary>The decorations of one cafe.</summary>
public sealed class DecoCollectionStageDTO(StageId id, string first)
    : ItemCollectDTO<StageId, DecoCollectionDTO>(id, first)
{
    internal DecoCollectionStageDTO(DecorationTable cafe)
        : this(cafe.Stage, cafe.Things[0].Picture) =>
        collection = [
            .. cafe
                .Things.DistinctBy(static thing => thing.Picture)
                .Select(static thing => new DecoCollectionDTO(thing)),
        ];

    public bool included_new_system;

    public bool UnlockedAllDecos() => collection.TrueForAll(static deco => deco.IsCollected);

    /// <summary>Picks any decoration, or null if there are none.</summary>
    /// <param name="seed">Ignored: the pick is always random.</param>
    public DecoCollectionDTO? GetFetchRandom(int? seed = null) =>
        collection.Count == 0 ? null : collection[Chance.Shared.Next(collection.Count)];
}

/// <summary>A single decoration that can be collected.</summary>
public sealed class DecoCollectionDTO : ItemCollectLevelDTO<StageId>
{
    public enum RarityID
    {
        none,
        green,
        blue,
        purple,
    }

    const int TicketsPerLevel = 10;

    public CurrencySTO price;
    public RarityID rarity;
    public List<string> dualities = [];

    public DecoCollectionDTO() { }

    internal DecoCollectionDTO(DecorationTable.Thing thing)
    {
        name = thing.Picture;
        rarity = (RarityID)thing.Beauty;
        price = new(CurrencyId.TicketsDecos, TicketsPerLevel * thing.Beauty);
    }
}
