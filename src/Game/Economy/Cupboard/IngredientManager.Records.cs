namespace Kettlorum.Game.Economy;

public sealed partial class IngredientManager
{
    /// <summary>One kind of spice, and how much of it the player has.</summary>
    /// <param name="id">The id of the spice, which is also the name of its picture.</param>
    /// <param name="stages">The cafes that cook with this spice.</param>
    public sealed class IngredientDTO(string id, IReadOnlyList<StageId> stages)
    {
        /// <summary>The capacity of the cupboard for each kind of spice.</summary>
        public const int Stock_max = 99;

        public string id { get; } = id;
        public IReadOnlyList<StageId> stages { get; } = stages;
        public string name_loc { get; } = $"spice_{id.Replace('-', '_')}";
        public string desc_loc => $"{name_loc}_desc";

        readonly Saved<int> stock = new($"_ing_{id}", 5);
        public int Stock => Math.Clamp(stock.Value, 0, Stock_max);

        public bool Contains(StageId stage) => stages.Contains(stage);

        public void SetStock(int q) => stock.Value = Math.Clamp(q, 0, Stock_max);

        public void AddStock(int q)
        {
            SetStock(Stock + q);
            instance.is_dirty = true;
        }

        /// <summary>Uses up some of this spice for a dish.</summary>
        public void SubstractStock(int q)
        {
            SetStock(Stock - q);
            TrackingAnalManager.Instance.RegisterSpendVC(
                "recipe",
                [new(CurrencyId.Spices, q)],
                TrackingAnalManager.SINK_CUPBOARD
            );
        }
    }

    /// <summary>How much of a spice each portion of a dish needs.</summary>
    public sealed record IngredientNeededDTO(string id, int quantity)
    {
        public IngredientDTO ing_dto =>
            field ??=
                instance.GetIngredient(id)
                ?? throw new InvalidDataException($"A dish needs the spice '{id}', which isn't in spices.json.");
    }

    /// <summary>A quantity of one spice, as a prize.</summary>
    public sealed class IngredientPrizeDTO(string ingredient_id, int quantity)
    {
        public string ingredient_id = ingredient_id;
        public int quantity = quantity;
    }
}
