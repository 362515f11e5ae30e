namespace Kettlorum.Game.Economy;

/// <summary>
/// The machines that the player gets at the beginning of some days. With each machine, the player learns the first dish
/// that it makes without any ingredient.
/// </summary>
public sealed partial class SpotManager
{
    /// <summary>
    /// The first machines in a cafe's list teach their dishes even if they aren't gifts. This is the position of the
    /// last one.
    /// </summary>
    const int LastBasePlace = 2;

    /// <summary>The machine that the player was given today, or "MacNone".</summary>
    public string GiftSpot { get; private set; } = "MacNone";

    /// <summary>
    /// The dish that the player learned together with the latest machine that they got as a gift, or "None".
    /// </summary>
    public string GiftDefaultRecipe { get; private set; } = "None";

    /// <summary>Returns the machine that belongs to today, even if the player already has it.</summary>
    public string GetGiftSpot() => DayGift.OfToday.Spot;

    /// <summary>
    /// Gives the player today's machine, and teaches the first dish that it makes without any ingredient.
    /// </summary>
    public void EvalGift()
    {
        var stage = LevelManager.instance.Stage;
        var gift = GetGiftSpot();
        GiftSpot = GrantMachine(gift) ? gift : "MacNone";
        if (GetItem(gift) is { } machine && GrantFirstDish(machine, stage) is { } dish)
            GiftDefaultRecipe = dish.Id;
    }

    /// <summary>Gives the player the machines of earlier days, in case some of them were skipped.</summary>
    public void EvalPreviousGifts()
    {
        foreach (var day in DayGift.OfEarlierDays)
            EvalPeviousGift(day.Spot);
    }

    public void EvalPeviousGift(string spot_id) => GrantMachine(spot_id);

    /// <summary>Gives the player a machine. Returns false if they already have it, or if there is none.</summary>
    bool GrantMachine(string spot_id)
    {
        var stage = LevelManager.instance.Stage;
        return GetItem(spot_id) is { } spot && spot.GetLevel(stage) == 0 && spot.Upgrade(stage, saveOnDisk: true);
    }

    /// <summary>
    /// For each machine that the player owns, teaches the next dish that it makes without any ingredient. This only
    /// applies to machines that are gifts, and to the first ones in the cafe's list.
    /// </summary>
    public void EvalDefaultRecipes()
    {
        foreach (var day in DayGift.OfAllDays)
            EvalDefaultRecipe(day.Spot);
        // The first entry isn't a machine.
        foreach (var spot in items.Skip(1))
            if (spot.order <= LastBasePlace && spot.IsAvailableInStage(LevelManager.instance.Stage))
                EvalDefaultRecipe(spot.Id);
    }

    /// <summary>If the player owns the machine, teaches the next dish that it makes without any ingredient.</summary>
    public void EvalDefaultRecipe(string spot_id)
    {
        var stage = LevelManager.instance.Stage;
        if (GetItem(spot_id) is { } spot && spot.GetLevel(stage) > 0)
            GrantFirstDish(spot, stage);
    }

    /// <summary>
    /// Teaches the first dish that the machine makes without any ingredient and the player doesn't know yet. Returns
    /// null if there is none.
    /// </summary>
    static ProductDTO? GrantFirstDish(SpotDTO spot, StageId stage_id)
    {
        var dish = DishesOfNothing(spot).FirstOrDefault(dish => dish.GetLevel(stage_id) == 0);
        dish?.Upgrade(stage_id, saveOnDisk: true);
        return dish;
    }

    /// <summary>
    /// Returns the first dish that the machine makes without any ingredient, so that the player can try the machine
    /// out. Null if the machine only changes dishes that are brought to it.
    /// </summary>
    internal ProductDTO? GetFirstDish(string spot_id) =>
        GetItem(spot_id) is { } spot ? DishesOfNothing(spot).FirstOrDefault() : null;

    static IEnumerable<ProductDTO> DishesOfNothing(SpotDTO spot) =>
        from production in spot.fab_data?.Get<MachineSpotData>()?.production ?? []
        where production.Input == "None" && production.Output != "None"
        select ProductManager.instance.GetItem(production.Output) into dish
        where dish is not null
        select dish;

    /// <summary>Returns the machines that a new player has in a cafe, each with a dish to try.</summary>
    public List<(string Spot, string Product)> GetLevel1Helps(StageId stage_id) =>
        [
            .. from spot in GetItems(stage_id)
            where spot.save_groups[0].original_level != 0
            let dish = DishesOfNothing(spot).FirstOrDefault()
            where dish is not null
            select (spot.Id, dish.Id),
        ];

    /// <summary>Gives a player the buff of a spot. The buff depends on the level of the spot.</summary>
    public void SetBuff(StageId stage_id, string spot_id, OmniPlayer player)
    {
        if (
            GetItem(spot_id) is { } spot
            && spot.fab_data?.Get<SpotBuffData2>()?.GetBuffId(spot.GetLevel(stage_id)) is { } buff and not BuffId.None
        )
            GlobalBuffManager.instance.Add(buff, player);
    }
}
