namespace Kettlorum.Game.Online;

/// <summary>How the town duels: content/duels.json, where each number is explained.</summary>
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

    /// <summary>Something that both players are compared by after a duel.</summary>
    public sealed record StatRow(string StatTag, string Suffix, string Icon, string Text);

    static readonly PerGame<DuelTable> table = new(static () => Content.Table<DuelTable>("duels.json"));

    public static DuelTable Read() => table.Value;

    internal Season SeasonNow => Season.At(Clock.UtcNow, FirstSeason, TimeSpan.FromDays(SeasonDays));

    internal Season SeasonOf(int number) =>
        new(number, FirstSeason.AddDays((number - 1) * SeasonDays), TimeSpan.FromDays(SeasonDays));

    /// <summary>Seasons since the first, with the part of this one that is over.</summary>
    internal double SeasonsOver => (Clock.UtcNow - FirstSeason).TotalDays / SeasonDays;
}
