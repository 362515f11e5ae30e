namespace Kettlorum.Game.Economy;

/// <summary>
/// The chests of the cafes, which fill up while the player is away. What is in them is counted here; whoever empties one pays it out.
/// </summary>
public sealed partial class RecollectManager : OnePerGame<RecollectManager>
{
    readonly Dictionary<RecollectId, RecollectDTO> dict_recollects = [];

    public IReadOnlyList<RecollectDTO> recollects { get; init; } = ChestTable.Read();

    /// <summary>The chests may have more in them.</summary>
    public event Action? onTick;

    protected override void FirstCreated()
    {
        foreach (var chest in recollects)
            dict_recollects.Add(chest.recollect_id, chest);
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    protected override void Gone()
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

    void OnRealTick() => onTick.TellEach();

    /// <summary>Null where there is no chest.</summary>
    public RecollectDTO? GetRecollect(RecollectId id) => dict_recollects.GetValueOrDefault(id);

    IEnumerable<RecollectDTO> Filling => recollects.Where(static chest => chest.enabled);
    IEnumerable<RecollectDTO> Ready => recollects.Where(static chest => chest.CanCollect);

    public bool CanCollectAny() => Ready.Any();

    public bool CanCollectAll() => Filling.Any() && Filling.All(static chest => chest.CanCollect);

    /// <summary>What is in all chests that can be opened.</summary>
    public CurrencySTO CollectAllValue() => Total(static chest => chest.GetCollectValue());

    /// <summary>Empties all chests that can be opened. Whoever calls pays out what was in them.</summary>
    public CurrencySTO CollectAll() => Total(static chest => chest.Collect());

    CurrencySTO Total(Func<RecollectDTO, CurrencySTO> value) =>
        new(CurrencyId.Coins, Ready.Sum(chest => value(chest).value));

    /// <summary>Seconds until the first chest is full, and until the last. 0 without any.</summary>
    public int GetNearestRecollectETA() => Filling.Select(static chest => chest.GetFullETA()).DefaultIfEmpty().Min();

    public int GetFarthestRecollectETA() => Filling.Select(static chest => chest.GetFullETA()).DefaultIfEmpty().Max();
}
