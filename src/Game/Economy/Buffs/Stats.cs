namespace Kettlorum.Game.Economy;

/// <summary>
/// The values of an object in a level that buffs can change, such as how fast a cook walks or how long a guest waits.
/// </summary>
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

    /// <summary>Raised when a buff has changed a stat.</summary>
    public event Action<StatDTO>? onStatChange;

    public Stats() { }

    /// <summary>Gives the object these stats, with their base values from stats.json.</summary>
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

    public StatDTO? GetStat(StatId id) => dict_stats.GetValueOrDefault(id);

    public void SetBaseStat(StatId id, float value)
    {
        if (GetStat(id) is { } stat)
            stat.base_value = value;
    }

    /// <summary>Changes the total that buffs add to a stat.</summary>
    public void SetModStatAdd(StatId id, float v)
    {
        if (GetStat(id) is not { } stat)
            return;
        stat.mod_value_add += v;
        onStatChange.Raise(stat);
    }

    /// <summary>
    /// Changes the factor that a stat is multiplied by. The buffs are added up, so two of 10 % make 20 %.
    /// </summary>
    public void SetModStatMult(StatId id, float v)
    {
        if (GetStat(id) is not { } stat)
            return;
        stat.mod_value_multi += v;
        onStatChange.Raise(stat);
    }
}
