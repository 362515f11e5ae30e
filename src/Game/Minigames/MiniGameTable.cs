namespace Kettlorum.Game.Minigames;

/// <summary>The games of the stall and when each of them is there, as read from content/minigames/games.json.</summary>
sealed record MiniGameTable(MiniGameTable.Game[] Games, MiniGameTable.Row[] Year)
{
    /// <param name="Id">Must never change, because saves contain it.</param>
    /// <param name="Look">The state in which the stall's pictures show the game.</param>
    /// <param name="Title">The ID of the text with the game's name.</param>
    /// <param name="Price">The price of one play, in the game's own tokens.</param>
    /// <param name="Burst">The effect that's shown where tokens are spent.</param>
    /// <param name="Season">
    /// A timer event that starts when the player sees the stall. When the game is open only depends on <see
    /// cref="Year"/>.
    /// </param>
    /// <param name="Guide">The lesson for the first visit.</param>
    /// <param name="Tune">The music during the game. If it's empty, the previous music continues.</param>
    /// <param name="Version">Another number resets the game for all players.</param>
    /// <param name="EmptiesPurse">If true, the player's tokens are also taken away when the game is reset.</param>
    /// <param name="BeginsAnew">If true, the game is reset in each season.</param>
    /// <param name="IncludeInBuild">False for a game that doesn't exist yet.</param>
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

    /// <param name="From">The first day, such as "12-01".</param>
    /// <param name="To">The day on which it ends, at 00:00 UTC. This may be in the next year.</param>
    /// <param name="Id">The game at the stall.</param>
    internal sealed record Row(string From, string To, MiniGame Id)
    {
        internal YearlySeason Season => new(From, To);
    }

    internal static MiniGameTable Read() => Content.Table<MiniGameTable>("minigames/games.json");

    Row? RowAt(DateTime now) => Year.MaxBy(row => row.Season.LatestStart(now));

    /// <summary>The game whose season began most recently.</summary>
    internal MiniGame At(DateTime now) => RowAt(now)?.Id ?? MiniGame.None;

    /// <summary>Seconds until the next game takes its place, or 0 if the game isn't at the stall.</summary>
    internal int SecondsLeft(MiniGame id, DateTime now) =>
        RowAt(now) is { } row && row.Id == id && row.Season.At(now) is { End: var end }
            ? (int)(end - now).TotalSeconds
            : 0;

    /// <summary>
    /// A number that increases with each season of a game: the day on which its latest one began. 0 for a game that
    /// never comes.
    /// </summary>
    internal int SeasonOf(MiniGame id, DateTime now) =>
        Year.Where(row => row.Id == id)
            .Select(row => (int)(row.Season.LatestStart(now) - DateTime.UnixEpoch).TotalDays)
            .DefaultIfEmpty()
            .Max();
}
