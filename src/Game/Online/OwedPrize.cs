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

    readonly Saved<List<string>> notes = new(save_id, []);

    /// <summary>
    /// If the server has handed out a prize that the player hasn't got yet, copies it to <paramref name="prize"/>.
    /// </summary>
    internal void Complete(string where, VS_SaveSystem.PrizeDTO prize)
    {
        // If the server still offers a prize that is in the list, it hasn't handed it out yet.
        var asked = prize.HasPrize ? prize.prize_season : (int?)null;
        IsHandedOut = notes.Value.Exists(note => IsFor(note, where) && Season(note) != asked && Read(note, prize));
    }

    /// <summary>
    /// Adds a prize to the list before it is claimed from the server. The list is written to disk immediately, before
    /// the server can answer.
    /// </summary>
    internal void Add(string where, VS_SaveSystem.PrizeDTO prize)
    {
        if (!prize.HasPrize)
            return;
        notes.Value = [.. Others(where, prize), $"{where}:{prize.prize_season}:{prize.rank}:{prize.Trophy}"];
        Preferences.Player.Save();
    }

    /// <summary>Removes a prize from the list, because the player is getting it now.</summary>
    internal void Remove(string where, VS_SaveSystem.PrizeDTO prize)
    {
        IsHandedOut = false;
        notes.Value = Others(where, prize);
    }

    List<string> Others(string where, VS_SaveSystem.PrizeDTO prize) =>
        notes.Value.FindAll(note => !IsFor(note, where) || Season(note) != prize.prize_season);

    static bool IsFor(string note, string where) => note.StartsWith($"{where}:", StringComparison.Ordinal);

    static int? Season(string note) =>
        note.Split(':') is [_, var season, ..] && int.TryParse(season, out var number) ? number : null;

    static bool Read(string note, VS_SaveSystem.PrizeDTO prize)
    {
        if (
            note.Split(':') is not [_, _, var place, .. var trophy]
            || !int.TryParse(place, out var rank)
            || Season(note) is not { } season
        )
            return false;
        prize.prize_season = season;
        prize.rank = rank;
        if (trophy is [{ Length: > 0 } named, ..])
            prize.Trophy = named;
        return true;
    }
}
