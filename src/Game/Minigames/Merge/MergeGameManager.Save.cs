using System.Text.Json.Serialization;

namespace Kettlorum.Game.Minigames;

public sealed partial class MergeGameManager
{
    /// <summary>One line of a guest's order: a product and its amount.</summary>
    public readonly record struct OrderDTO(string set_id, string element_id, int ammount);

    /// <summary>Everything that a guest orders.</summary>
    public sealed class OrderSave
    {
        public List<OrderDTO> fixedOrders = [];

        /// <summary>The order, without products that no longer exist.</summary>
        internal List<(MergeProductDTO Product, int Ammount)> GetFixedOrder() =>
            [
                .. from line in fixedOrders
                let product = MergeProductManager.Products.GetItem(line.set_id, line.element_id)
                where product is not null
                select (product, line.ammount),
            ];
    }

    /// <summary>
    /// The saved state of the merge game. Don't change the names or their order, because saves rely on them.
    /// </summary>
    public sealed class MergeGameSaveData
    {
        /// <summary>The number of prizes that the player has won with hearts.</summary>
        public int currentItemsCompleteProgressBar;

        /// <summary>
        /// The total number of hearts that the player has earned since the merge game was last reset.
        /// </summary>
        public int currentValueTargetProgressBar;

        /// <summary>What each guest has ordered.</summary>
        public List<OrderSave> orders = [];

        /// <summary>Each guest's first order, or null once the guest has placed it.</summary>
        public List<OrderSave?> fixed_orders = [];

        /// <summary>What the player has unlocked: "bakery/flour" for a product, and "bakery/" for its line.</summary>
        public List<string> unlockElements = [];

        public GridGroupData.GridContentData table_saveData = new();

        /// <summary>The number of guests served.</summary>
        public int ordersComplete;

        /// <summary>True if the board has to be laid out as in a new game.</summary>
        public bool resetTable;

        [JsonPropertyOrder(1)]
        public bool HasSaveData => currentItemsCompleteProgressBar != 0 || currentValueTargetProgressBar != 0;

        /// <summary>Always false, because a lesson can't be continued after a restart of the game.</summary>
        [JsonPropertyOrder(2)]
        public bool isTutoActionActive { get; set; }

        internal void UnLockElement(string set_id, string element_id)
        {
            var text = $"{set_id}/{element_id}";
            if (!unlockElements.Contains(text))
                unlockElements.Add(text);
        }

        internal int LevelElement(string set_id, string element_id, int default_data) =>
            default_data == 1 || unlockElements.Contains($"{set_id}/{element_id}") ? 1 : 0;

        /// <summary>
        /// Returns a guest's order: the fixed first order if the guest hasn't placed it yet, otherwise the saved one.
        /// Returns null if there is neither.
        /// </summary>
        internal List<(MergeProductDTO Product, int Ammount)>? GetFixedOrder(int index)
        {
            MakeRoom(index);
            if (fixed_orders[index]?.GetFixedOrder() is { Count: > 0 } first)
            {
                fixed_orders[index] = null;
                return first;
            }
            return orders[index].GetFixedOrder() is { Count: > 0 } last ? last : null;
        }

        internal void SetFixedOrder(IEnumerable<(MergeProductDTO Product, int Ammount)> NewOrder, int index)
        {
            MakeRoom(index);
            orders[index] = new()
            {
                fixedOrders =
                [
                    .. NewOrder.Select(static line => new OrderDTO(
                        line.Product.set_id,
                        line.Product.element_id,
                        line.Ammount
                    )),
                ],
            };
        }

        void MakeRoom(int index)
        {
            while (fixed_orders.Count <= index)
                fixed_orders.Add(new());
            while (orders.Count <= index)
                orders.Add(new());
        }
    }
}
