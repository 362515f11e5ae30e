namespace Kettlorum.Game.Economy;

/// <summary>What buffs can change about a thing in a level: how fast a cook walks, how long a guest waits. Whoever is asked adds them up.</summary>
public sealed class Stats : Component
{
    public sealed class StatDTO(StatId id, float base_value)
    {
        public StatId id { get; } = id;
        public float base_value = base_value;
        public float mod_value_add;
        public float mod_value_multi = 1;

        public float Value => base_value * mod_value_multi + mod_value_add;
    }

    static readonly PerGame<Dictionary<StatId, float>> table = new(static () =>
        Content.Table<Dictionary<StatId, float>>("stats.json")
    );

    readonly Dictionary<StatId, StatDTO> dict_stats = [];

    public StatDTO[] stats = [];

    /// <summary>A buff has come or gone.</summary>
    public event Action<StatDTO>? onStatChange;

    public Stats() { }

    /// <summary>Begins with the values that these have before any buff.</summary>
    public Stats(params ReadOnlySpan<StatId> ids)
    {
        stats = new StatDTO[ids.Length];
        for (var i = 0; i < ids.Length; i++)
            stats[i] = new(ids[i], table.Value[ids[i]]);
    }

    protected override void Created()
    {
        foreach (var stat in stats)
            dict_stats.Add(stat.id, stat);
    }

    /// <summary>Null where the thing knows no such stat.</summary>
    public StatDTO? GetStat(StatId id) => dict_stats.GetValueOrDefault(id);

    public void SetBaseStat(StatId id, float value)
    {
        if (GetStat(id) is { } stat)
            stat.base_value = value;
    }

    /// <summary>Adds to what is added.</summary>
    public void SetModStatAdd(StatId id, float v)
    {
        if (GetStat(id) is not { } stat)
            return;
        stat.mod_value_add += v;
        onStatChange.TellEach(stat);
    }

    /// <summary>Adds to the factor: two buffs of a tenth make a fifth.</summary>
    public void SetModStatMult(StatId id, float v)
    {
        if (GetStat(id) is not { } stat)
            return;
        stat.mod_value_multi += v;
        onStatChange.TellEach(stat);
    }
}
