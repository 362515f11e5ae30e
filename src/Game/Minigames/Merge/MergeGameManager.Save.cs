using System.Text.Json.Serialization;

namespace Kettlorum.Game.Minigames;

public sealed partial class MergeGameManager
{
    /// <summary>A wish for so many of one product.</summary>
    public readonly record struct OrderDTO(string set_id, string element_id, int ammount);

    /// <summary>What a guest asks for.</summary>
    public sealed class OrderSave
    {
        public List<OrderDTO> fixedOrders = [];

        /// <summary>What there is no more is not asked for.</summary>
        internal List<(MergeProductDTO Product, int Ammount)> GetFixedOrder() =>
            [
                .. from line in fixedOrders
                let product = MergeProductManager.Products.GetItem(line.set_id, line.element_id)
                where product is not null
                select (product, line.ammount),
            ];
    }

    /// <summary>All that the merge game remembers. Saves know these names, and their order.</summary>
    public sealed class MergeGameSaveData
    {
        /// <summary>Prizes that were won on the track.</summary>
        public int currentItemsCompleteProgressBar;

        /// <summary>Hearts, all that there ever were.</summary>
        public int currentValueTargetProgressBar;

        /// <summary>What each guest asks for.</summary>
        public List<OrderSave> orders = [];

        /// <summary>What each will ask for first; null when he has.</summary>
        public List<OrderSave?> fixed_orders = [];

        /// <summary>"bakery/flour" for a product that the player has met, "bakery/" for its line.</summary>
        public List<string> unlockElements = [];

        public GridGroupData.GridContentData table_saveData = new();

        /// <summary>Guests served.</summary>
        public int ordersComplete;

        /// <summary>The board is to be laid as in a new game.</summary>
        public bool resetTable;

        [JsonPropertyOrder(1)]
        public bool HasSaveData => currentItemsCompleteProgressBar != 0 || currentValueTargetProgressBar != 0;

        /// <summary>Stays false: a lesson does not outlive the game.</summary>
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

        /// <summary>What a guest asks for: his first wish once, then whatever he was last given. Null when there is nothing.</summary>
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
