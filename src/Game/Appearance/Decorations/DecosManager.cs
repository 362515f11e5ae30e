namespace Kettlorum.Game.Appearance;

/// <summary>
/// Decorations as things to collect, one by one, cafe by cafe. Cafes are adorned by whole levels, see <see cref="DecosHudManager"/>: what is
/// owned here changes nothing that is seen.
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

    /// <summary>The player owns it.</summary>
    public bool isAviableDeco(StageId stageid, string name) => GetDecoDTO(stageid, name)?.IsCollected == true;

    /// <summary>How many of a cafe's he owns.</summary>
    public int DecosCollected(StageId stage) =>
        GetDecoStage(stage)?.collection.Count(static deco => deco.IsCollected) ?? 0;

    public bool Use_New_System(StageId stageID) => GetDecoStage(stageID)?.included_new_system == true;

    /// <summary>Sells one. False when it is too dear, or when there is none.</summary>
    public bool AdquireDecoByCurrency(StageId item_id, string _name, CurrencyId currency, float cost)
    {
        if (GetItem(item_id)?.GetSelection(_name) is null)
            return false;
        var price = new Price(new CurrencySTO(currency, cost)) { IsSilent = true, TooDear = static () => { } };
        return Till.Sell(_name, TrackingAnalManager.SINK_DECORATION, price, () => Adquire(item_id, _name));
    }

    /// <summary>Takes in a cafe's decorations, in place of those that it had.</summary>
    public void ImportDecos(DecoCollectionStageDTO stageDecos)
    {
        var known = Array.FindIndex(items, cafe => cafe.id == stageDecos.id);
        if (known < 0)
            items = [.. items, stageDecos];
        else
            items[known] = stageDecos;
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

    /// <summary>Any of them. Null where there are none.</summary>
    /// <param name="seed">Does not matter: this is pure luck.</param>
    public DecoCollectionDTO? GetFetchRandom(int? seed = null) =>
        collection.Count == 0 ? null : collection[Chance.Shared.Next(collection.Count)];
}

/// <summary>One decoration.</summary>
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
