namespace Kettlorum.Game.Minigames;

/// <summary>
/// The prizes on the cat's cards and the rules of a board, as read from content/minigames/memory.json.
/// </summary>
/// <param name="Tables">
/// The prizes for each look of the cards: "hal" at the stall; "xmas", "anuevo" and "val" on the market boat.
/// </param>
/// <param name="MaxMoves">The number of tries on a board from the stall.</param>
/// <param name="CardPairs">The number of pairs of cards on a board.</param>
/// <param name="MaxItemsSameType">How many prizes of the same kind can be on a board.</param>
/// <param name="FreeCardScale">
/// A factor for the prizes on a board that the player hasn't paid for. 1 means no reduction.
/// </param>
/// <param name="WinLossDetectors">
/// Limits for <see cref="MemoryGameManager.win_loss_acc"/>. Players at or above the upper limit win less often, and
/// players at or below the lower one win more often.
/// </param>
/// <param name="GemValueBanThreshold">A prize that's worth this many gems or more can only be won once.</param>
/// <param name="TokenGems">The value of a token in gems.</param>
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

    /// <summary>The prizes that cards of one look may show.</summary>
    /// <param name="SmallPrizes">The small prizes, in ascending order.</param>
    /// <param name="BigPrizes">The big prizes, in ascending order. Their cards shine.</param>
    internal sealed record MemoryGameValues(MemoryGameItemDTO[] SmallPrizes, MemoryGameItemDTO[] BigPrizes)
    {
        internal IEnumerable<MemoryGameItemDTO> All =>
            SmallPrizes.Concat(BigPrizes.Select(static prize => prize with { big_prize = true }));
    }

    internal static MemoryTable Read() => Content.Table<MemoryTable>("minigames/memory.json");
}

/// <summary>A prize that a card may show.</summary>
/// <param name="Id">A unique name.</param>
/// <param name="Type">The type of the prize, as in <see cref="GamePrizes"/>.</param>
/// <param name="Value">The amount or, for clothes, the rarity.</param>
/// <param name="Weight">How likely the prize is, compared with the others.</param>
public sealed record MemoryGameItemDTO(string Id, string Type, int Value, float Weight, float GemValue)
{
    /// <summary>True if the card with this prize shines.</summary>
    public bool big_prize { get; init; }
}

/// <summary>
/// How generous a board is. Each pair's prize is picked from a range of the prize table, where 0 is the smallest prize
/// and 1 the greatest.
/// </summary>
/// <param name="Id">
/// Some IDs have a fixed meaning. All that begin with "nwin" are for ordinary boards on which the player can win.
/// </param>
/// <param name="Prizes">
/// The ranges of the prize table, one for each pair that the player can find before they run out of tries.
/// </param>
sealed record MemoryGamePreset(string Id, MemoryTable.Band[] Prizes)
{
    internal const string FirstTime = "first-time";
    internal const string NewYearSuit = "new-year-suit";
    internal const string Every20 = "every-20";
    internal const string Every10 = "every-10";
    internal const string Loss = "loss";
    internal const string NormalWin = "nwin";

    internal sealed record Array(MemoryGamePreset[] Presets);

    /// <summary>Returns null if the text can't be read, or if a preset is missing that every game needs.</summary>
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
