namespace Kettlorum.Game.Minigames;

/// <summary>What the cat's cards may show, and how a board is played: content/minigames/memory.json.</summary>
/// <param name="Tables">One for each look of the cards: "hal" in the stall; "xmas", "anuevo" and "val" in the event shops.</param>
/// <param name="MaxMoves">Tries for a price in the stall.</param>
/// <param name="CardPairs">Half as many as there are cards.</param>
/// <param name="MaxItemsSameType">Prizes of one kind on a board.</param>
/// <param name="FreeCardScale">How much poorer a board is that nobody has paid for.</param>
/// <param name="WinLossDetectors">Who is luckier than this wins less often.</param>
/// <param name="GemValueBanThreshold">What is worth as much is won only once.</param>
/// <param name="TokenGems">What a token is worth in gems.</param>
sealed record MemoryTable(
    Dictionary<string, MemoryTable.MemoryGameValues> Tables,
    int MaxMoves,
    int CardPairs,
    int MaxItemsSameType,
    float FreeCardScale,
    MemoryTable.Band WinLossDetectors,
    int GemValueBanThreshold,
    float TokenGems
)
{
    internal readonly record struct Band(float Min, float Max);

    /// <summary>What the cards of one look may show.</summary>
    /// <param name="SmallPrizes">From the smallest on.</param>
    /// <param name="BigPrizes">Those after them. Their cards shine.</param>
    internal sealed record MemoryGameValues(MemoryGameItemDTO[] SmallPrizes, MemoryGameItemDTO[] BigPrizes)
    {
        internal IEnumerable<MemoryGameItemDTO> All =>
            SmallPrizes.Concat(BigPrizes.Select(static prize => prize with { big_prize = true }));
    }

    internal static MemoryTable Read() => Content.Table<MemoryTable>("minigames/memory.json");
}

/// <summary>What a card may show.</summary>
/// <param name="Id">Its name among all others.</param>
/// <param name="Type">What it is, as <see cref="GamePrizes"/> know it.</param>
/// <param name="Value">How many, or how rare.</param>
/// <param name="Weight">How often it comes, beside the others.</param>
/// <param name="GemValue">What it is worth.</param>
public sealed record MemoryGameItemDTO(string Id, string Type, int Value, float Weight, float GemValue)
{
    /// <summary>Whether the card of this prize shines.</summary>
    public bool big_prize { get; init; }
}

/// <summary>How generous a board is: a pair out of each of these parts of the table, from 0 for its beginning to 1 for its end.</summary>
/// <param name="Id">Some have a fixed meaning; all that begin with "nwin" are for everyday.</param>
/// <param name="Prizes">One for each pair that can be found in time.</param>
sealed record MemoryGamePreset(string Id, MemoryTable.Band[] Prizes)
{
    internal const string FirstTime = "first-time";
    internal const string NewYearSuit = "new-year-suit";
    internal const string Every20 = "every-20";
    internal const string Every10 = "every-10";
    internal const string Loss = "loss";
    internal const string NormalWin = "nwin";

    internal sealed record Array(MemoryGamePreset[] Presets);

    /// <summary>Null when it cannot be read, or when one is missing that every evening may need.</summary>
    internal static IReadOnlyList<MemoryGamePreset>? Parse(string text)
    {
        try
        {
            var presets = Content.Parse<Array>(text, "prize_presets_event").Presets;
            string[] needed = [FirstTime, NewYearSuit, Every20, Every10, Loss];
            return
                needed.All(id => presets.Any(preset => preset.Id == id))
                && presets.Any(static preset => preset.IsNormalWin)
                ? presets
                : null;
        }
        catch (InvalidDataException)
        {
            return null;
        }
    }

    internal bool IsNormalWin => Id.StartsWith(NormalWin, StringComparison.Ordinal);
}
