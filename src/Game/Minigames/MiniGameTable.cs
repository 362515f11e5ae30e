namespace Kettlorum.Game.Minigames;

/// <summary>The games of the stall, and when each of them stands there: content/minigames/games.json.</summary>
sealed record MiniGameTable(MiniGameTable.Game[] Games, MiniGameTable.Row[] Year)
{
    /// <param name="Id">Fixed, for saves know it.</param>
    /// <param name="Look">The state of the stall's pictures.</param>
    /// <param name="Title">The text with its name.</param>
    /// <param name="Price">Of one play, in its own tokens.</param>
    /// <param name="Burst">What is seen where they are spent.</param>
    /// <param name="Season">When it is open.</param>
    /// <param name="Guide">Leads the player there.</param>
    /// <param name="Tune">Heard while it is played. Empty: what played before goes on.</param>
    /// <param name="Version">Another one begins the game anew for everybody.</param>
    /// <param name="EmptiesPurse">Tokens do not outlive a version.</param>
    /// <param name="BeginsAnew">Each season is a version of its own.</param>
    /// <param name="IncludeInBuild">There is such a game.</param>
    internal sealed record Game(
        MiniGame Id,
        string Look,
        string Title,
        CurrencySTO Price,
        EffectId Burst,
        TimerEvent Season,
        GuideManager.GuideId Guide,
        string Tune,
        int Version,
        bool EmptiesPurse = false,
        bool BeginsAnew = false,
        bool IncludeInBuild = true
    );

    /// <param name="From">Its first day: "12-01".</param>
    /// <param name="To">Ends it at midnight, maybe in the next year.</param>
    /// <param name="Id">The game that stands there.</param>
    internal sealed record Row(string From, string To, MiniGame Id)
    {
        internal YearlySeason Season => new(From, To);
    }

    internal static MiniGameTable Read() => Content.Table<MiniGameTable>("minigames/games.json");

    Row? RowAt(DateTime now) => Year.MaxBy(row => row.Season.LatestStart(now));

    /// <summary>The game whose row has begun last.</summary>
    internal MiniGame At(DateTime now) => RowAt(now)?.Id ?? MiniGame.None;

    /// <summary>Until the next game takes its place; 0 for one that does not stand there.</summary>
    internal int SecondsLeft(MiniGame id, DateTime now) =>
        RowAt(now) is { } row && row.Id == id && row.Season.At(now) is { End: var end }
            ? (int)(end - now).TotalSeconds
            : 0;

    /// <summary>Counts up with each season of a game: the day on which its last one began. 0 for a game that never comes.</summary>
    internal int SeasonOf(MiniGame id, DateTime now) =>
        Year.Where(row => row.Id == id)
            .Select(row => (int)(row.Season.LatestStart(now) - DateTime.UnixEpoch).TotalDays)
            .DefaultIfEmpty()
            .Max();
}
