namespace Kettlorum.Game.Foodtruck;

/// <summary>On the truck machines change their places with every road: lessons ask here where one stands. What was taught counts for the road alone.</summary>
public sealed class FoodtruckTutorialManager : TutorialManager
{
    /// <summary>The place of each machine, by its id.</summary>
    readonly Dictionary<string, string> spotsPosition = [];

    static LevelManagerFoodtruck Road => LevelManagerFoodtruck.instance;

    public override void RegisterSpotPositionFixed(string spot_id, string spot_position)
    {
        if (!spotsPosition.TryAdd(spot_id, spot_position))
            MyLogger.Log($"Tutorial Code - Spot_id {spot_id} already exists.");
    }

    public override string GetSpotPositionFixed(string spot_id)
    {
        if (spotsPosition.TryGetValue(spot_id, out var place))
            return place;
        MyLogger.Log($"Tutorial Code - Spot_id {spot_id} not exists.");
        return "";
    }

    /// <summary>A road begins with some dishes, and nobody knows them yet.</summary>
    private protected override bool IsNew(string dish) =>
        base.IsNew(dish) || Road.Day == 1 && Road.IsThereFromTheStart(dish);

    public override bool CheckTutoVisto(string id) => Road.CheckTutoVisto(id);

    public override void SetTutoVisto()
    {
        if (tuto is not null)
            Road.SetTutoVisto(tuto.name);
    }
}
