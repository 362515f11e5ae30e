namespace Kettlorum.Game;

public sealed partial class IngredientManager
{
    /// <summary>One spice, and how much of it there is.</summary>
    /// <param name="id">Also the name of its picture.</param>
    /// <param name="stages">The cafes that cook with it.</param>
    public sealed class IngredientDTO(string id, IReadOnlyList<StageId> stages)
    {
        internal const int StartStock = 5;

        /// <summary>More of one kind does not fit into the cupboard.</summary>
        public const int Stock_max = 99;

        public string id { get; } = id;
        public IReadOnlyList<StageId> stages { get; } = stages;
        public string name_loc { get; } = $"spice_{id.Replace('-', '_')}";
        public string desc_loc => $"{name_loc}_desc";
        public int Stock { get; private set; } = StartStock;

        public string SaveId => $"_ing_{id}";

        public bool Contains(StageId stage) => stages.Contains(stage);

        public void SetStock(int q, bool save)
        {
            Stock = Math.Clamp(q, 0, Stock_max);
            if (save) SaveManager.instance.SetData(SaveId, Stock);
        }

        public void AddStock(int q, bool save)
        {
            SetStock(Stock + q, save);
            instance.is_dirty = true;
        }

        /// <summary>It goes into a dish.</summary>
        public void SubstractStock(int q, bool save)
        {
            SetStock(Stock - q, save);
            TrackingAnalManager.Instance.RegisterSpendVC("recipe", [new(CurrencyId.Spices, q)], TrackingAnalManager.SINK_CUPBOARD);
        }
    }

    /// <summary>What one portion of a dish takes of a spice.</summary>
    public sealed record IngredientNeededDTO(string id, int quantity)
    {
        public IngredientDTO ing_dto => field ??= instance.GetIngredient(id) ?? throw new InvalidDataException($"A dish needs '{id}', which is no spice.");
    }

    /// <summary>Some of one spice, as a prize.</summary>
    public sealed class IngredientPrizeDTO(string ingredient_id, int quantity)
    {
        public string ingredient_id = ingredient_id;
        public int quantity = quantity;
    }
}
