namespace Kettlorum.Game.Minigames;

/// <summary>
/// The saved state of the garden: six by six boxes, what each of them hides, and the player's progress.
/// </summary>
public sealed class GardenGameSaveData
{
    internal const int size_x = 6;
    internal const int size_y = 6;

    /// <summary>Boxes within this many steps of the flower never hide a small prize.</summary>
    const int StepsWithoutPrizes = 2;

    static readonly (int X, int Y)[] directions = [(0, 1), (0, -1), (1, 0), (-1, 0)];

    /// <summary>The number of flowers in the basket.</summary>
    public int currentItemsFoundPicnick { get; set; }

    /// <summary>The number of baskets that the player has filled. Each of them has won a prize.</summary>
    public int currentItemsCompleteProgressBar { get; set; }

    /// <summary>
    /// True if the flower will be put beside the next box that's watered. This way, players find it soon after they
    /// have been shown how to play.
    /// </summary>
    public bool isTutoActionActive { get; set; }

    /// <summary>All boxes, row by row from the top. Empty before the first garden.</summary>
    public List<GardenTableSaveData> table_saveData { get; set; } = [];

    /// <summary>A box of the garden.</summary>
    public sealed class GardenTableSaveData
    {
        public bool isOpen { get; set; }

        /// <summary>True if the box hides the flower.</summary>
        public bool has_itemHidden { get; set; }

        /// <summary>
        /// True if the box is next to the flower. Butterflies come out of it, which helps the player to find the
        /// flower.
        /// </summary>
        public bool can_active_Help { get; set; }

        /// <summary>True if a butterfly sits on the box.</summary>
        public bool has_Help { get; set; }

        /// <summary>True if the box hides a small prize.</summary>
        public bool has_miniRewardHidden { get; set; }

        internal bool HidesNothing => !has_itemHidden && !can_active_Help && !has_miniRewardHidden;
    }

    /// <summary>Lays out a new garden.</summary>
    internal void Sow(int miniRewards)
    {
        table_saveData = [.. Enumerable.Range(0, size_x * size_y).Select(static _ => new GardenTableSaveData())];
        Hide(Chance.Shared.Next(table_saveData.Count), miniRewards);
    }

    /// <summary>Lays out the closed boxes again, with the flower beside the given box.</summary>
    internal void SowBeside(int index, int miniRewards)
    {
        foreach (var i in Enumerable.Range(0, table_saveData.Count).Where(i => !table_saveData[i].isOpen))
            table_saveData[i] = new();
        Hide(
            new RandomSelector<int>([.. Neighbours(index).Where(i => !table_saveData[i].isOpen)]).Select(1)[0],
            miniRewards
        );
    }

    void Hide(int flower, int miniRewards)
    {
        table_saveData[flower].has_itemHidden = true;
        foreach (var i in Neighbours(flower))
            table_saveData[i].can_active_Help = true;
        int[] free =
        [
            .. Enumerable
                .Range(0, table_saveData.Count)
                .Where(i => !table_saveData[i].isOpen && Distance(i, flower) > StepsWithoutPrizes),
        ];
        foreach (var i in new RandomSelector<int>(free).Select(Math.Min(miniRewards, free.Length)))
            table_saveData[i].has_miniRewardHidden = true;
    }

    /// <summary>
    /// Opens a box. If it's next to the flower, butterflies come out and land on the closed boxes around it.
    /// </summary>
    internal void Open(int index)
    {
        var box = table_saveData[index];
        box.isOpen = true;
        box.has_Help = false;
        if (!box.can_active_Help)
            return;
        foreach (var i in Neighbours(index))
            table_saveData[i].has_Help |= !table_saveData[i].isOpen;
    }

    public static IEnumerable<int> Neighbours(int index)
    {
        foreach (var (x, y) in directions)
        {
            var column = index % size_x + x;
            var row = index / size_x + y;
            if (column is >= 0 and < size_x && row is >= 0 and < size_y)
                yield return row * size_x + column;
        }
    }

    static int Distance(int one, int other) =>
        Math.Abs(one % size_x - other % size_x) + Math.Abs(one / size_x - other / size_x);
}
