namespace Kettlorum.Game.Economy;

/// <summary>Some days begin with a new machine. Whoever has a machine also learns the first dish that it makes of nothing.</summary>
public sealed partial class SpotManager
{
    /// <summary>The first places of a cafe are those of its base machines.</summary>
    const int LastBasePlace = 2;

    /// <summary>The machine given today; "MacNone" for none.</summary>
    public string GiftSpot { get; private set; } = "MacNone";

    /// <summary>The dish that the last such machine came with.</summary>
    public string GiftDefaultRecipe { get; private set; } = "None";

    /// <summary>The machine that today brings.</summary>
    public string GetGiftSpot() => DayGift.OfToday.Spot;

    /// <summary>Gives today's machine, with the first dish that it makes of nothing.</summary>
    public void EvalGift()
    {
        var stage = LevelManager.instance.Stage;
        var gift = GetGiftSpot();
        GiftSpot = Give(gift) ? gift : "MacNone";
        if (GetItem(gift) is { } machine && Teach(machine, stage) is { } dish)
            GiftDefaultRecipe = dish.Id;
    }

    /// <summary>Whoever skipped days gets what they brought.</summary>
    public void EvalPreviousGifts()
    {
        foreach (var day in DayGift.OfEarlierDays)
            EvalPeviousGift(day.Spot);
    }

    public void EvalPeviousGift(string spot_id) => Give(spot_id);

    /// <summary>False for what is owned already, and for none.</summary>
    bool Give(string spot_id)
    {
        var stage = LevelManager.instance.Stage;
        return GetItem(spot_id) is { } spot && spot.GetLevel(stage) == 0 && spot.Upgrade(stage, saveOnDisk: true);
    }

    /// <summary>Each machine that is owned teaches its next dish, if it was a gift or belongs to the cafe's base.</summary>
    public void EvalDefaultRecipes()
    {
        foreach (var day in DayGift.OfAllDays)
            EvalDefaultRecipe(day.Spot);
        // The first entry of all is no machine.
        foreach (var spot in items.Skip(1))
            if (spot.order <= LastBasePlace && spot.IsAvailableInStage(LevelManager.instance.Stage))
                EvalDefaultRecipe(spot.Id);
    }

    /// <summary>A machine that is owned teaches its next dish.</summary>
    public void EvalDefaultRecipe(string spot_id)
    {
        var stage = LevelManager.instance.Stage;
        if (GetItem(spot_id) is { } spot && spot.GetLevel(stage) > 0)
            Teach(spot, stage);
    }

    /// <summary>The first dish that it makes of nothing and the player has not learned. Null when there is none.</summary>
    static ProductDTO? Teach(SpotDTO spot, StageId stage_id)
    {
        var dish = DishesOfNothing(spot).FirstOrDefault(dish => dish.GetLevel(stage_id) == 0);
        dish?.Upgrade(stage_id, saveOnDisk: true);
        return dish;
    }

    /// <summary>What a machine is tried with. Null for one that only changes what is brought to it.</summary>
    internal ProductDTO? GetFirstDish(string spot_id) =>
        GetItem(spot_id) is { } spot ? DishesOfNothing(spot).FirstOrDefault() : null;

    static IEnumerable<ProductDTO> DishesOfNothing(SpotDTO spot) =>
        from production in spot.fab_data?.Get<MachineSpotData>()?.production ?? []
        where production.Input == "None" && production.Output != "None"
        select ProductManager.instance.GetItem(production.Output) into dish
        where dish is not null
        select dish;

    /// <summary>The machines that a new player has in a cafe, each with a dish to try.</summary>
    public List<(string Spot, string Product)> GetLevel1Helps(StageId stage_id) =>
        [
            .. from spot in GetItems(stage_id)
            where spot.save_groups[0].original_level != 0
            let dish = DishesOfNothing(spot).FirstOrDefault()
            where dish is not null
            select (spot.Id, dish.Id),
        ];

    /// <summary>Gives a player the buff that the level of a spot is worth.</summary>
    public void SetBuff(StageId stage_id, string spot_id, OmniPlayer player)
    {
        if (
            GetItem(spot_id) is { } spot
            && spot.fab_data?.Get<SpotBuffData2>()?.GetBuffId(spot.GetLevel(stage_id)) is { } buff and not BuffId.None
        )
            GlobalBuffManager.instance.Add(buff, player);
    }
}
