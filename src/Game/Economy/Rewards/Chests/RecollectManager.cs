namespace Kettlorum.Game.Economy;

/// <summary>
/// The chests of the cafes, which fill up while the player is away. This class only counts what is in them. The code
/// that empties a chest has to give its contents to the player.
/// </summary>
public sealed partial class RecollectManager : OnePerGame<RecollectManager>
{
    readonly Dictionary<RecollectId, RecollectDTO> dict_recollects = [];

    public IReadOnlyList<RecollectDTO> recollects { get; init; } = ChestTable.Read();

    /// <summary>Raised once a second, because the contents of the chests may have changed.</summary>
    public event Action? onTick;

    protected override void InstanceCreated()
    {
        foreach (var chest in recollects)
            dict_recollects.Add(chest.recollect_id, chest);
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    protected override void InstanceDestroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
    }

    void OnLoadData()
    {
        foreach (var chest in recollects)
            chest.OnLoadData();
        if (SaveManager.FIRST_LOAD)
            RealTimer.instance.onTick += OnRealTick;
    }

    void OnRealTick() => onTick.Raise();

    public RecollectDTO? GetRecollect(RecollectId id) => dict_recollects.GetValueOrDefault(id);

    IEnumerable<RecollectDTO> Filling => recollects.Where(static chest => chest.enabled);
    IEnumerable<RecollectDTO> Ready => recollects.Where(static chest => chest.CanCollect);

    public bool CanCollectAny() => Ready.Any();

    public bool CanCollectAll() => Filling.Any() && Filling.All(static chest => chest.CanCollect);

    /// <summary>Returns the contents of all chests that can be opened.</summary>
    public CurrencySTO CollectAllValue() => Total(static chest => chest.GetCollectValue());

    /// <summary>
    /// Empties all chests that can be opened, and returns what was in them. The caller has to pay it out.
    /// </summary>
    public CurrencySTO CollectAll() => Total(static chest => chest.Collect());

    CurrencySTO Total(Func<RecollectDTO, CurrencySTO> value) =>
        new(CurrencyId.Coins, Ready.Sum(chest => value(chest).value));

    /// <summary>Returns the seconds until the first chest is full, or 0 if there are no chests.</summary>
    public int GetNearestRecollectETA() => Filling.Select(static chest => chest.GetFullETA()).DefaultIfEmpty().Min();

    /// <summary>Returns the seconds until the last chest is full, or 0 if there are no chests.</summary>
    public int GetFarthestRecollectETA() => Filling.Select(static chest => chest.GetFullETA()).DefaultIfEmpty().Max();
}
