namespace Kettlorum.Game.Day;

/// <summary>
/// What guests order. Recordings rely on the same sequence of random numbers. They break if code that draws a random
/// number is added, removed or moved.
/// </summary>
public sealed partial class ConsumerCommander
{
    /// <summary>The number of dishes, one or two, in each of the coming orders.</summary>
    public readonly List<int> order_sizes = [];

    /// <summary>For each dish, the machine to point out to a new player when the dish is first ordered.</summary>
    readonly Dictionary<string, string> product_x_machine = [];

    readonly HashSet<string> flag_simple_help = [];

    public ListRefill<string> Menu { get; private set; } = new();

    /// <summary>
    /// If this isn't empty, guests order these dishes, in this sequence, instead of random dishes from the menu.
    /// </summary>
    public ListRefill<string> FixedMenu { get; } = new();

    public bool HasFixedMenu => FixedMenu.Count > 0;

    public string GetMenuProduct() => Menu.FetchRandom();

    public string GetFixedMenuProduct() => FixedMenu.FetchFirst();

    /// <summary>
    /// How many dishes the next guest orders. Each read removes one entry from <see cref="order_sizes"/>.
    /// </summary>
    public int OrderSize
    {
        get
        {
            if (order_sizes.Count == 0)
                FillOrderSizes();
            // Draw a number even if a module decides the size, so that later guests get the same random numbers either
            // way.
            var index = omni_player.random_menu_size.Next(order_sizes.Count);
            if (modules is [{ OrderSize: not -1 and var chosen }, ..])
                index = chosen;
            // On days that define no order sizes, every guest orders one dish.
            if (index >= order_sizes.Count)
                return 1;
            var size = order_sizes[index];
            order_sizes.RemoveAt(index);
            return size;
        }
    }

    public void FillOrderSizes()
    {
        var day = omni_player.GetLevelGameplayConfig();
        if (day.qc_box > 0)
        {
            var twos = (int)MathF.Floor(day.ppc[1] * day.qc_box);
            for (var i = 0; i < day.qc_box; i++)
                order_sizes.Add(i < twos ? 2 : 1);
        }
        foreach (var module in modules)
            module.FillOrderSize();
    }

    void CollectMachineHints()
    {
        var spots = SpotManager.instance;
        var stage = LevelManager.instance.GetStage();
        if (spots.GiftSpot != "MacNone" && ProductManager.instance.GiftProduct == "None")
            product_x_machine.TryAdd(spots.GiftDefaultRecipe, spots.GiftSpot);
        if (stage is null)
            return;
        // Point out the day's new machine whenever the day is played, until it's won. The player may have quit halfway
        // through an earlier attempt.
        var isNotWonYet = stage.Day == stage.DayBest;
        if (isNotWonYet && DayGift.OfToday is { Product: "None" } gift && spots.GetFirstDish(gift.Spot) is { } dish)
            product_x_machine.TryAdd(dish.Id, gift.Spot);
        if (stage.Day != 1)
            return;
        foreach (var (machine, product) in spots.GetLevel1Helps(stage.stage_id))
            if (machine != "MacCoffee_Usa")
                product_x_machine.TryAdd(product, machine);
    }

    /// <summary>
    /// Returns the machine to point out to a new player when this dish is ordered. Only the first call for a dish
    /// returns the machine. Later calls return "MacNone", and so do calls for a dish without such a machine.
    /// </summary>
    public string FindHelp(string product_id) =>
        product_x_machine.TryGetValue(product_id, out var machine) && flag_simple_help.Add(product_id)
            ? machine
            : "MacNone";
}
