namespace Kettlorum.Game.Online;

/// <summary>
/// A list of season prizes that are being claimed. The server hands out each prize only once. If the game is
/// interrupted before the player has got it, this list makes sure that it's offered again, before any prizes that the
/// server still has.
/// </summary>
/// <param name="save_id">Save ID of the list of prizes, each in the form "cafe:season:rank:trophy".</param>
public sealed class OwedPrize(string save_id)
{
    /// <summary>
    /// True if the server has already handed out the prize, so that it doesn't have to be claimed there again.
    /// </summary>
    internal bool IsHandedOut { get; private set; }

    readonly Saved<List<string>> entries = new(save_id, []);

    /// <summary>
    /// If the server has handed out a prize that the player hasn't got yet, copies it to <paramref name="prize"/>.
    /// </summary>
    internal void Complete(string competition, VS_SaveSystem.PrizeDTO prize)
    {
        // If the server still offers a prize that is in the list, it hasn't handed it out yet.
        var offeredSeason = prize.HasPrize ? prize.prize_season : (int?)null;
        IsHandedOut = entries.Value.Exists(entry =>
            IsFor(entry, competition) && Season(entry) != offeredSeason && Read(entry, prize)
        );
    }

    /// <summary>
    /// Adds a prize to the list before it is claimed from the server. The list is written to disk immediately, before
    /// the server can answer.
    /// </summary>
    internal void Add(string competition, VS_SaveSystem.PrizeDTO prize)
    {
        if (!prize.HasPrize)
            return;
        entries.Value =
        [
            .. OtherEntries(competition, prize),
            $"{competition}:{prize.prize_season}:{prize.rank}:{prize.Trophy}",
        ];
        Preferences.Player.Save();
    }

    /// <summary>Removes a prize from the list, because the player is getting it now.</summary>
    internal void Remove(string competition, VS_SaveSystem.PrizeDTO prize)
    {
        IsHandedOut = false;
        entries.Value = OtherEntries(competition, prize);
    }

    List<string> OtherEntries(string competition, VS_SaveSystem.PrizeDTO prize) =>
        entries.Value.FindAll(entry => !IsFor(entry, competition) || Season(entry) != prize.prize_season);

    static bool IsFor(string entry, string competition) =>
        entry.StartsWith($"{competition}:", StringComparison.Ordinal);

    static int? Season(string entry) =>
        entry.Split(':') is [_, var season, ..] && int.TryParse(season, out var number) ? number : null;

    static bool Read(string entry, VS_SaveSystem.PrizeDTO prize)
    {
        if (
            entry.Split(':') is not [_, _, var rankText, .. var trophy]
            || !int.TryParse(rankText, out var rank)
            || Season(entry) is not { } season
        )
            return false;
        prize.prize_season = season;
        prize.rank = rank;
        if (trophy is [{ Length: > 0 } name, ..])
            prize.Trophy = name;
        return true;
    }
}
