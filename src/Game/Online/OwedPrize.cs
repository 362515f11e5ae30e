namespace Kettlorum.Game.Online;

/// <summary>
/// Seasons' prizes on their way: the server hands out each once and forgets it, the player's saved game pays it. Should the game be cut off in
/// between, the prize is offered again, before any that the server still has.
/// </summary>
/// <param name="save_id">Where it is noted: a list of "cafe:season:rank:trophy".</param>
public sealed class OwedPrize(string save_id)
{
    /// <summary>The server has done its part already, so it need not be asked again.</summary>
    internal bool IsHandedOut { get; private set; }

    readonly Saved<List<string>> notes = new(save_id, []);

    /// <summary>Puts a prize in its place that the server does not know of any more.</summary>
    internal void Complete(string where, VS_SaveSystem.PrizeDTO prize)
    {
        // What the server still offers was only asked for.
        var asked = prize.HasPrize ? prize.prize_season : (int?)null;
        IsHandedOut = notes.Value.Exists(note => IsFor(note, where) && Season(note) != asked && Read(note, prize));
    }

    /// <summary>Notes a prize before the server is asked. Safe at once: the server is quick.</summary>
    internal void Note(string where, VS_SaveSystem.PrizeDTO prize)
    {
        if (!prize.HasPrize)
            return;
        notes.Value = [.. Others(where, prize), $"{where}:{prize.prize_season}:{prize.rank}:{prize.Trophy}"];
        Preferences.Player.Save();
    }

    /// <summary>Strikes a prize out, for it is being paid.</summary>
    internal void Settle(string where, VS_SaveSystem.PrizeDTO prize)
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
