namespace Kettlorum.Game.Foodtruck;

/// <summary>All that comes with the truck: its floor, the machines and dishes, and what drives on its maps.</summary>
public sealed class DLCFoodtruckResources
{
    public required DLCStageResources2 kitchen { get; init; }

    /// <summary>What a tour dresses up, by id.</summary>
    readonly Dictionary<string, Template> prefabs = new()
    {
        ["truck"] = TruckLook.BuildTruck,
        ["toll"] = TollGate.Build,
        ["lane"] = TruckBehaviour.Build,
    };

    internal static DLCFoodtruckResources Pack() =>
        new()
        {
            kitchen = CafeStock.Of(
                Content.Table<CafeTable>("foodtruck/floor.json") with
                {
                    Look = TruckLook.Now.Floor,
                }
            ),
        };

    public Template? GetPrefabById(string id) => prefabs.GetValueOrDefault(id);

    public static Picture GetSpriteByID(string spriteId) => Pictures.Get(spriteId);
}
