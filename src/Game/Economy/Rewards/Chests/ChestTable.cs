namespace Kettlorum.Game.Economy;

/// <summary>Reads the chests from content/chests.json. Cafes with identical chests share a row.</summary>
static class ChestTable
{
    /// <param name="Value">The coins that the chest earns in each cooldown.</param>
    sealed record Level(float Value, float Min, float Max, int Cooldown, int Gems = 0);

    sealed record Row(StageId[] Cafes, Level[] Levels);

    internal static RecollectManager.RecollectDTO[] Read() =>
        [
            .. from row in Content.Table<Row[]>("chests.json")
            let levels = LevelsOf(row)
            from cafe in row.Cafes
            select new RecollectManager.RecollectDTO(CafeIds.Chest(cafe), levels),
        ];

    static RecollectManager.RecollectLevelDTO[] LevelsOf(Row row)
    {
        if (row.Levels.Length < 2 || row.Levels.Any(static level => level is not { Value: > 0, Cooldown: > 0 }))
            throw new InvalidDataException(
                $"chests.json: the chests of {string.Join(", ", row.Cafes)} need at least two levels, each with a value and a cooldown greater than 0."
            );
        return Array.ConvertAll(
            row.Levels,
            static level => new RecollectManager.RecollectLevelDTO(
                level.Value,
                level.Min,
                level.Max,
                level.Cooldown,
                level.Gems
            )
        );
    }
}
