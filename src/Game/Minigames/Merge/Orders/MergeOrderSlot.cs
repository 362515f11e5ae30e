using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// A guest at a window of the toy box, and the note with what he wants. Serving him takes it off the board, counts his hearts, wins what they win and
/// asks for the next order, all in one frame; then everything flies (MergeOrderSlot.Look.cs).
/// </summary>
public sealed partial class MergeOrderSlot : Component
{
    public readonly record struct TierChance(TierId tier, float weight);

    /// <summary>How many of one product a guest asks for at most. While anything is locked, it is one.</summary>
    const int Most = 4;

    internal MergeTable.Slot Plan { get; init; } = new(0, 1, [], [], new());

    /// <summary>What he asks for: as many places as there may be wishes at once.</summary>
    readonly List<MergeOrder> orders = [];

    /// <summary>Those with something on them.</summary>
    List<MergeOrder> orders_active = [];

    /// <summary>The hearts for all that he asks for.</summary>
    public int totalHeards { get; private set; }

    /// <summary>All that he asks for stands on the board.</summary>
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

    /// <summary>The order that is kept for him; if there is none, another one.</summary>
    public void SetOrder()
    {
        var order = Game.save_data.GetFixedOrder(Plan.index) ?? GetRandomProduct();
        Keep(order);
        totalHeards = order.Sum(static line => line.Product.XP * line.Ammount);
        orders_active = orders[..order.Count];
        foreach (var (row, (product, ammount)) in orders_active.Zip(order))
            row.SetOrder(product, ammount);
        ShowGuest(order);
        OnMerge();
        Board.MarkWanted();
    }

    void Keep(List<(MergeProductDTO, int)> order)
    {
        Game.save_data.SetFixedOrder(order, Plan.index);
        Game.SaveData();
    }

    /// <summary>Out of the lines that the player has begun, for about as many hearts as he is worth.</summary>
    List<(MergeProductDTO Product, int Ammount)> GetRandomProduct()
    {
        var products = MergeProductManager.Products.GetElementsUnlockByTier(Plan.tier_avialable);
        if (products.Count == 0)
            return [];
        var cap = Board.hasSpecialBlockedCells ? 1 : Most;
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

    /// <summary>Looks again at what stands on the board. Two lines may ask for the same thing, and each needs its own.</summary>
    void OnMerge()
    {
        foreach (var row in orders_active)
            row.CheckOrder();
        IsReady = orders_active
            .GroupBy(static row => row.product_id)
            .All(static same =>
                MergeGridManager.instance.HasElement(same.Key, out var count)
                && count >= same.Sum(static row => row.quantity)
            );
        MergeOrderAttentManager.instance.OfferNext();
    }

    public bool HasProduct(string set_id, string product_id) =>
        orders_active.Exists(row => row.HasProduct(set_id, product_id));

    /// <summary>The player serves him.</summary>
    public void CompleteOrder()
    {
        if (!Window.CanClick() || !IsReady)
            return;
        DisableEvents();
        IsReady = false;
        var served = orders_active.SelectMany(row => Take(row).Select(element => (element, row))).ToList();
        Game.OrderComplete();
        var won = Window.progressBar.Earn(totalHeards);
        if (won is not null)
            Window.IsPrizeComing = true;
        Keep(GetRandomProduct());
        Board.Save();
        Run(IE_CompleteOrder(served, won));
    }

    static List<GridElement> Take(MergeOrder row)
    {
        var elements = Board.GetElements(row.product_id, row.quantity).ToList();
        foreach (var element in elements)
        {
            Board.RemoveElement(element.gridSTO);
            // It flies to the guest now. A quick hand must not catch it on the way and put it back.
            element.canMove = false;
            foreach (var area in element.Object.All<Collider>())
                area.IsOn = false;
        }
        return elements;
    }
}
