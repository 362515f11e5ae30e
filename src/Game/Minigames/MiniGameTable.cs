namespace Kettlorum.Game.Minigames;

/// <summary>
/// The games of the stall, and the dates on which each of them is open, as read from content/minigames/games.json.
/// </summary>
sealed record MiniGameTable(MiniGameTable.Game[] Games, MiniGameTable.Row[] Year)
{
    /// <param name="Id">Must never change, because saves contain it.</param>
    /// <param name="Look">The variant of the stall's pictures that belongs to the game.</param>
    /// <param name="Title">The ID of the text with the game's name.</param>
    /// <param name="Price">The price of one play, in the game's own tokens.</param>
    /// <param name="Burst">The effect that's shown where tokens are spent.</param>
    /// <param name="Season">
    /// A timer event that starts when the player sees the stall. It doesn't define when the game is open: that's in
    /// <see cref="Year"/>.
    /// </param>
    /// <param name="Guide">The lesson for the first visit.</param>
    /// <param name="Tune">The music during the game. If it's empty, the previous music continues.</param>
    /// <param name="Version">If this number is changed, the game is reset for all players.</param>
    /// <param name="EmptiesPurse">If true, the player's tokens are also taken away when the game is reset.</param>
    /// <param name="BeginsAnew">If true, the game is reset in each season.</param>
    /// <param name="IncludeInBuild">False for a game that isn't finished yet.</param>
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

    /// <param name="From">The first day on which the game is open, such as "12-01".</param>
    /// <param name="To">The day on which the game closes, at 00:00 UTC. It may be in the next year.</param>
    /// <param name="Id">The game at the stall.</param>
    internal sealed record Row(string From, string To, MiniGame Id)
    {
        internal YearlySeason Season => new(From, To);
    }

    internal static MiniGameTable Read() => Content.Table<MiniGameTable>("minigames/games.json");

    Row? RowAt(DateTime now) => Year.MaxBy(row => row.Season.LatestStart(now));

    /// <summary>The game whose season began most recently.</summary>
    internal MiniGame At(DateTime now) => RowAt(now)?.Id ?? MiniGame.None;

    /// <summary>Seconds until the game closes, or 0 if it isn't open now.</summary>
    internal int SecondsLeft(MiniGame id, DateTime now) =>
        RowAt(now) is { } row && row.Id == id && row.Season.At(now) is { End: var end }
            ? (int)(end - now).TotalSeconds
            : 0;

    /// <summary>
    /// A number that increases with each season of a game: the day on which the latest season began. 0 for a game
    /// that's never open.
    /// </summary>
    internal int SeasonOf(MiniGame id, DateTime now) =>
        Year.Where(row => row.Id == id)
            .Select(row => (int)(row.Season.LatestStart(now) - DateTime.UnixEpoch).TotalDays)
            .DefaultIfEmpty()
            .Max();
}
