namespace Kettlorum.Game.Online;

/// <summary>The rules of duels, as in content/duels.json. Comments in that file explain each number.</summary>
public sealed record DuelTable(
    int SeasonDays,
    DateTime FirstSeason,
    DuelTable.PointRow Points,
    float NeighbourPoints,
    int Listed,
    int Prizes,
    DuelTable.PlayerRow Player,
    int OwnDayEach,
    DuelTable.StatRow[] DuelStats,
    string[] Locas
)
{
    public sealed record PointRow(int Won, int ForStrength, int CoinsPerPoint, int MostForLead, int Advert);

    public sealed record PlayerRow(int Start, int Won, int Lost, int FirstDuels, int Rivals);

    /// <summary>A statistic by which the two players are compared after a duel.</summary>
    public sealed record StatRow(string StatTag, string Suffix, string Icon, string Text);

    static readonly PerGame<DuelTable> table = new(static () => Content.Table<DuelTable>("duels.json"));

    public static DuelTable Read() => table.Value;

    internal Season SeasonNow => Season.At(Clock.UtcNow, FirstSeason, TimeSpan.FromDays(SeasonDays));

    internal Season SeasonOf(int number) =>
        new(number, FirstSeason.AddDays((number - 1) * SeasonDays), TimeSpan.FromDays(SeasonDays));

    /// <summary>
    /// How many seasons have passed since the first one started. The current season counts as a fraction.
    /// </summary>
    internal double SeasonsOver => (Clock.UtcNow - FirstSeason).TotalDays / SeasonDays;
}
