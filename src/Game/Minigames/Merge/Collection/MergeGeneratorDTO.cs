namespace Kettlorum.Game.Minigames;

/// <summary>An element that produces new products when it's tapped, such as the pot.</summary>
public sealed class MergeGeneratorDTO : ItemElementDTO
{
    /// <summary>What a generator may give, and how likely each product is.</summary>
    public sealed class GeneratorOutput
    {
        public sealed class OutputDTO
        {
            public string id = "";
            public string set_id = "";
            public TierId tier;
            public float weight;
        }

        public List<OutputDTO> products = [];

        public bool canSpawn => products.Count > 0;

        /// <summary>Picks a random product that the player has unlocked. Both IDs are empty if there is none.</summary>
        public void GetNextRandomProduct(out string set_id, out string element_id, TierId maxTier)
        {
            var candidates = products.FindAll(product =>
                product.tier <= maxTier && MergeProductManager.Products.IsUnlock(product.set_id, product.id)
            );
            (set_id, element_id) =
                candidates.Count == 0 ? ("", "")
                : new WeightedRandomSelector<OutputDTO>(candidates, static product => product.weight).Select(1)
                    is [var drawn]
                    ? (drawn.set_id, drawn.id)
                : default;
        }
    }

    public GeneratorOutput output = new();

    public bool CanSpawn => output.canSpawn;
}

/// <summary>A line of generators.</summary>
public sealed class MergeGeneratorSets : ItemSetsDTO<MergeGeneratorDTO>
{
    public int energy_cost;
}

public sealed class MergeGeneratorCollection : ItemSetsCollection<MergeGeneratorSets, MergeGeneratorDTO>
{
    /// <summary>
    /// Picks a random product of a generator. Returns false if there is no such generator. If the generator has no
    /// product that's unlocked, both IDs are empty.
    /// </summary>
    public bool GetRandomUnlockedProduct(
        string set_id,
        string element_id,
        TierId max_tier,
        out string out_set_id,
        out string out_element_id
    )
    {
        out_set_id = "";
        out_element_id = "";
        if (GetItem(set_id, element_id) is not { } generator)
            return false;
        generator.output.GetNextRandomProduct(out out_set_id, out out_element_id, max_tier);
        return true;
    }
}

/// <summary>All generators of the merge game.</summary>
public sealed class MergeGeneratorManager
    : ItemSetsManager<MergeGeneratorManager, MergeGeneratorCollection, MergeGeneratorSets, MergeGeneratorDTO>
{
    internal static MergeGeneratorCollection Generators =>
        instance.GetCollection()
        ?? throw new InvalidOperationException("The merge game's generators are not loaded yet.");

    internal enum SpawnResult
    {
        Yes,
        NoRoom,
        TooDear,
    }

    protected override void Started() => Load();

    /// <summary>
    /// Sells the player a product from a generator, and shows it flying to the free cell that's nearest to the selected
    /// element.
    /// </summary>
    /// <param name="from">The screen position where the product comes out.</param>
    internal static SpawnResult TrySpawn(GridElement generator, Vector2 from)
    {
        var board = MergeGridManager.instance;
        // While there's still a lid, a padlock, a bubble or supplies on the board, only the simplest products come out.
        var maxTier = board.hasSpecialBlockedCells ? TierId.tier_1 : TierId.tier_3;
        // Checked before the sale, so that the player never pays for nothing.
        if (
            board.GetCellEmpty() is not { } cell
            || !Generators.GetRandomUnlockedProduct(
                generator.set_id,
                generator.element_id,
                maxTier,
                out var set_id,
                out var element_id
            )
            || element_id == ""
        )
            return SpawnResult.NoRoom;
        GridElement? product = null;
        var isSold = MergeMiniGameWindow.instance.CanAfford(() =>
        {
            product = board.SpawnElement(
                new(cell.index_x, cell.index_y, element_id, set_id),
                board.GridContainer.ToLocal(from)
            );
            board.Save();
        });
        if (!isSold || product is null)
            return SpawnResult.TooDear;
        product.InitMovement();
        MergeGridManager.MovementProductSpawn(product, cell.position, product.EndMovement);
        return SpawnResult.Yes;
    }
}
