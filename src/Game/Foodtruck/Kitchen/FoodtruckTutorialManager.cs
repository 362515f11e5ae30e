namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Handles lessons on the truck. The truck's machines are in other positions on every road, so lessons have to look
/// them up here. A lesson that was learned on one road is repeated on the next.
/// </summary>
public sealed class FoodtruckTutorialManager : TutorialManager
{
    /// <summary>The name of each machine's position, by the machine's ID.</summary>
    readonly Dictionary<string, string> spotsPosition = [];

    static LevelManagerFoodtruck Road => LevelManagerFoodtruck.instance;

    public override void RegisterSpotPositionFixed(string spot_id, string spot_position)
    {
        if (!spotsPosition.TryAdd(spot_id, spot_position))
            MyLogger.LogError($"Tutorial Code - Spot_id {spot_id} already exists.");
    }

    public override string GetSpotPositionFixed(string spot_id)
    {
        if (spotsPosition.TryGetValue(spot_id, out var place))
            return place;
        MyLogger.LogError($"Tutorial Code - Spot_id {spot_id} not exists.");
        return "";
    }

    /// <summary>
    /// On a road's first day, the dishes that are there from the start count as new, too, because every road has
    /// different ones.
    /// </summary>
    private protected override bool IsNew(string dish) =>
        base.IsNew(dish) || Road.Day == 1 && Road.IsThereFromTheStart(dish);

    public override bool CheckTutoVisto(string id) => Road.CheckTutoVisto(id);

    public override void SetTutoVisto()
    {
        if (tuto is not null)
            Road.SetTutoVisto(tuto.name);
    }
}
