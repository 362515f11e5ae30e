namespace Kettlorum.Game.Economy;

/// <summary>
/// Reads what buffs do from content/buffs.json. A row can describe a series of buffs whose names differ only in the
/// number at the end. The higher the number, the stronger the buff.
/// </summary>
static class BuffTable
{
    /// <param name="Buff">The name of the buff, without the number if there are several.</param>
    /// <param name="Members">
    /// How many buffs the row describes, numbered from 1. It's 0 for a single buff without a number.
    /// </param>
    /// <param name="Stat">The stat that the buff changes, if any.</param>
    /// <param name="Add">
    /// What buff number 1 adds to the stat. Number 2 adds twice as much, number 3 three times as much, and so on.
    /// </param>
    /// <param name="Multiply">
    /// What buff number 1 adds to the factor that the stat is multiplied by. Number 2 adds twice as much, number 3
    /// three times as much, and so on.
    /// </param>
    /// <param name="Status">
    /// The status that the buff causes, such as being wet, or null if it only changes a stat.
    /// </param>
    /// <param name="Seconds">How long the buff lasts, or 0 for the whole day.</param>
    /// <param name="Rule">What happens if the object already has this buff.</param>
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
            _ => throw new InvalidDataException($"buffs.json: the buff '{row.Buff}' needs a \"stat\" or a \"status\"."),
        };
}
