namespace Kettlorum.Game.Day;

/// <summary>What guests order. A recorded day draws the same again, so every draw counts.</summary>
public sealed partial class ConsumerCommander
{
    /// <summary>One or two dishes, for each of the next orders.</summary>
    public readonly List<int> order_sizes = [];

    /// <summary>Dishes whose machine a new player is shown when they are ordered first.</summary>
    readonly Dictionary<string, string> product_x_machine = [];

    readonly HashSet<string> flag_simple_help = [];

    public ListRefill<string> Menu { get; private set; } = new();

    /// <summary>What is ordered one after the other, in place of the menu.</summary>
    public ListRefill<string> FixedMenu { get; } = new();

    public bool HasFixedMenu => FixedMenu.Count > 0;

    public string GetMenuProduct() => Menu.FetchRandom();

    public string GetFixedMenuProduct() => FixedMenu.FetchFirst();

    /// <summary>How many dishes the next guest orders. Each asking takes one size out of the bag.</summary>
    public int OrderSize
    {
        get
        {
            if (order_sizes.Count == 0)
                FillOrderSizes();
            // Drawn even where a module decides: the guests after this one must stay the same.
            var index = omni_player.random_menu_size.Next(order_sizes.Count);
            if (modules is [{ OrderSize: not -1 and var chosen }, ..])
                index = chosen;
            // A day may bring no sizes at all.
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

    void LearnHelps()
    {
        var spots = SpotManager.instance;
        var stage = LevelManager.instance.GetStage();
        if (spots.GiftSpot != "MacNone" && ProductManager.instance.GiftProduct == "None")
            product_x_machine.TryAdd(spots.GiftDefaultRecipe, spots.GiftSpot);
        if (stage is null)
            return;
        // Whoever has left this day in the middle is shown its machine again.
        var isStillToWin = stage.Day == stage.DayBest;
        if (isStillToWin && DayGift.OfToday is { Product: "None" } gift && spots.GetFirstDish(gift.Spot) is { } dish)
            product_x_machine.TryAdd(dish.Id, gift.Spot);
        if (stage.Day != 1)
            return;
        foreach (var (machine, product) in spots.GetLevel1Helps(stage.stage_id))
            if (machine != "MacCoffee_Usa")
                product_x_machine.TryAdd(product, machine);
    }

    /// <summary>The machine that a new player is shown for this dish, once; "MacNone" when there is nothing to show.</summary>
    public string FindHelp(string product_id) =>
        product_x_machine.TryGetValue(product_id, out var machine) && flag_simple_help.Add(product_id)
            ? machine
            : "MacNone";
}
