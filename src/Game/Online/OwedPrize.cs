namespace Kettlorum.Game;

/// <summary>
/// A season's prize on its way: the server hands it out once and forgets it, the player's saved game pays it. Should the game be cut off in
/// between, the prize is offered again.
/// </summary>
/// <param name="save_id">Where it is noted: a list of "cafe:season:rank".</param>
public sealed class OwedPrize(string save_id)
{
    /// <summary>The server has done its part already, so it need not be asked again.</summary>
    internal bool IsHandedOut { get; private set; }

    readonly Saved<List<string>> notes = new(save_id, []);

    /// <summary>Puts a prize in its place that the server does not know of any more.</summary>
    internal void Complete(string where, VS_SaveSystem.PrizeDTO prize)
    {
        IsHandedOut = !prize.HasPrize && notes.Value.Find(note => IsFor(note, where)) is { } found && Read(found, prize);

        static bool Read(string note, VS_SaveSystem.PrizeDTO prize) =>
            note.Split(':') is [_, var season, var rank] && int.TryParse(season, out prize.prize_season) && int.TryParse(rank, out prize.rank);
    }

    /// <summary>Before the server is asked. Safe at once: the server is quick.</summary>
    internal void Note(string where, VS_SaveSystem.PrizeDTO prize)
    {
        if (!prize.HasPrize) return;
        notes.Value = [.. Others(where), $"{where}:{prize.prize_season}:{prize.rank}"];
        Preferences.Player.Save();
    }

    /// <summary>It is being paid.</summary>
    internal void Settle(string where)
    {
        IsHandedOut = false;
        notes.Value = Others(where);
    }

    List<string> Others(string where) => notes.Value.FindAll(note => !IsFor(note, where));

    static bool IsFor(string note, string where) => note.StartsWith($"{where}:", StringComparison.Ordinal);
}
