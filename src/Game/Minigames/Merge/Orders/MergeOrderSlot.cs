using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// A guest at a window of the toy box, with a note that shows their order. When the player serves them, everything
/// happens in one frame: the products leave the board, the hearts are counted, their prize is given, and the next order
/// is chosen. The animations in MergeOrderSlot.Look.cs come after that.
/// </summary>
public sealed partial class MergeOrderSlot : Component
{
    public readonly record struct TierChance(TierId tier, float weight);

    /// <summary>
    /// The highest amount of one product that a guest may order. While there's a lid, a padlock, a bubble or supplies
    /// on the board, the limit is 1.
    /// </summary>
    const int MostOfOneProduct = 4;

    internal MergeTable.Slot Plan { get; init; } = new(0, 1, [], [], new());

    /// <summary>The rows of the note, one for each product that the longest order can contain.</summary>
    readonly List<MergeOrder> orders = [];

    /// <summary>The items of <see cref="orders"/> that the current order uses.</summary>
    List<MergeOrder> orders_active = [];

    /// <summary>The hearts that the guest gives for the whole order.</summary>
    public int totalHeards { get; private set; }

    /// <summary>True if everything in the order is on the board.</summary>
    internal bool IsReady { get; private set; }

    static MergeGameManager Game => MergeGameManager.instance;
    static MergeGridManager Board => MergeGridManager.instance;
    static MergeMiniGameWindow Window => MergeMiniGameWindow.instance;

    protected override void Started()
    {
        if (MiniGameManager.instance.isMinigameEnd())
            return;
        SetOrder();
        EnableEvents();
    }

    protected override void Destroyed() => DisableEvents();

    void EnableEvents()
    {
        Board.onCreateElement += OnMerge;
        Board.onRemoveElement += OnMerge;
    }

    void DisableEvents()
    {
        if (MergeGridManager.Current is not { } board)
            return;
        board.onCreateElement -= OnMerge;
        board.onRemoveElement -= OnMerge;
    }

    /// <summary>Shows the guest's saved order, or a new one if there is none.</summary>
    public void SetOrder()
    {
        var order = Game.save_data.GetFixedOrder(Plan.index) ?? GetRandomProduct();
        SaveOrder(order);
        totalHeards = order.Sum(static line => line.Product.XP * line.Ammount);
        orders_active = orders[..order.Count];
        foreach (var (row, (product, ammount)) in orders_active.Zip(order))
            row.SetOrder(product, ammount);
        ShowGuest(order);
        OnMerge();
        Board.MarkWanted();
    }

    void SaveOrder(List<(MergeProductDTO, int)> order)
    {
        Game.save_data.SetFixedOrder(order, Plan.index);
        Game.SaveData();
    }

    /// <summary>
    /// Picks a random order from the lines that the player has unlocked. Its value in hearts is roughly within the
    /// range that's set for this guest.
    /// </summary>
    List<(MergeProductDTO Product, int Ammount)> GetRandomProduct()
    {
        var products = MergeProductManager.Products.GetElementsUnlockByTier(Plan.tier_avialable);
        if (products.Count == 0)
            return [];
        var cap = Board.hasSpecialBlockedCells ? 1 : MostOfOneProduct;
        var sum = 0;
        List<(MergeProductDTO Product, int Ammount)> order = [];
        foreach (var product in new WeightedRandomSelector<MergeProductDTO>(products, WeightOf).Select(Plan.rows))
        {
            if (RoomFor(product) is not (> 0 and var room))
                continue;
            var ammount = Math.Min(room, cap) is > 1 and var most ? Chance.Shared.Next(1, most) : 1;
            order.Add((product, ammount));
            sum += ammount * product.XP;
        }
        for (var i = 0; i < order.Count && sum < Plan.rangeXP.min; i++)
        {
            var (product, ammount) = order[i];
            if (RoomFor(product) is not (> 0 and var room))
                continue;
            var more = Chance.Shared.Next(1, room + 1);
            order[i] = (product, Math.Clamp(ammount + more, 1, cap));
            sum += more * product.XP;
        }
        return order;

        int RoomFor(MergeProductDTO product) => product.XP == 0 ? 0 : (Plan.rangeXP.max - sum) / product.XP;
    }

    float WeightOf(MergeProductDTO product) => Plan.tier_chance.Find(chance => chance.tier == product.tier).weight;

    void OnMerge(CellSTO cell) => OnMerge();

    /// <summary>
    /// Compares the order with the board. If the same product is on the note twice, there must be enough for both.
    /// </summary>
    void OnMerge()
    {
        foreach (var row in orders_active)
            row.CheckOrder();
        IsReady = orders_active
            .GroupBy(static row => row.product_id)
            .All(static group =>
                MergeGridManager.instance.HasElement(group.Key, out var count)
                && count >= group.Sum(static row => row.quantity)
            );
        MergeOrderAttentManager.instance.OfferNext();
    }

    public bool HasProduct(string set_id, string product_id) =>
        orders_active.Exists(row => row.HasProduct(set_id, product_id));

    /// <summary>Serves the guest, if everything in the order is on the board.</summary>
    public void CompleteOrder()
    {
        if (!Window.CanClick() || !IsReady)
            return;
        DisableEvents();
        IsReady = false;
        var served = orders_active.SelectMany(row => TakeFromBoard(row).Select(element => (element, row))).ToList();
        Game.OrderComplete();
        var won = Window.progressBar.Earn(totalHeards);
        if (won is not null)
            Window.IsPrizeComing = true;
        SaveOrder(GetRandomProduct());
        Board.Save();
        StartRoutine(IE_CompleteOrder(served, won));
    }

    static List<GridElement> TakeFromBoard(MergeOrder row)
    {
        var elements = Board.GetElements(row.product_id, row.quantity).ToList();
        foreach (var element in elements)
        {
            Board.RemoveElement(element.gridSTO);
            // The product is about to fly to the guest. The player mustn't be able to catch it and put it back on the
            // board.
            element.canMove = false;
            foreach (var area in element.Object.All<Collider>())
                area.IsOn = false;
        }
        return elements;
    }
}
