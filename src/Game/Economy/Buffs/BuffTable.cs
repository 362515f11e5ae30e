namespace Kettlorum.Game.Economy;

/// <summary>What buffs do: content/buffs.json. One row may stand for a whole family that grows with its number.</summary>
static class BuffTable
{
    /// <param name="Buff">Its name; of a family, without the number.</param>
    /// <param name="Members">How many there are, counted from 1. 0 when it has no number.</param>
    /// <param name="Stat">What it changes, if it changes a stat.</param>
    /// <param name="Add">Added to the stat by the first; the second adds twice as much.</param>
    /// <param name="Multiply">Added to the stat's factor by the first; the second adds twice as much.</param>
    /// <param name="Status">What it lets happen, if it does.</param>
    /// <param name="Seconds">How long it lasts; 0 for the whole day.</param>
    /// <param name="Rule">For the second of its kind.</param>
    sealed record Row(
        string Buff,
        int Members = 0,
        StatId? Stat = null,
        float Add = 0,
        float Multiply = 0,
        StatusId? Status = null,
        float Seconds = 0,
        BuffManager.BuffRule Rule = BuffManager.BuffRule.Ignore
    );

    internal static BuffManager.BuffDTO[] Read() =>
        [
            .. Content
                .Table<Row[]>("buffs.json")
                .SelectMany(static row =>
                    row.Members == 0
                        ? [Make(row, row.Buff, 1)]
                        : Enumerable.Range(1, row.Members).Select(number => Make(row, $"{row.Buff}{number}", number))
                ),
        ];

    static BuffManager.BuffDTO Make(Row row, string name, int strength) =>
        new(Enum.Parse<BuffId>(name), buff => buff.Add(Effect(row, strength)), row.Rule);

    static TimedEffect Effect(Row row, int strength) =>
        row switch
        {
            { Stat: { } stat } => new StatBuff
            {
                stat_id = stat,
                value_add = row.Add * strength,
                value_mult = row.Multiply * strength,
                duration = row.Seconds,
            },
            { Status: { } status } => new StatusBuff { status_id = status, duration = row.Seconds },
            _ => throw new InvalidDataException($"buffs.json: '{row.Buff}' does nothing."),
        };
}
