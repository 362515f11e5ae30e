namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Everything that is loaded with the truck: its floor, machines and dishes, and the vehicles on its maps.
/// </summary>
public sealed class DLCFoodtruckResources
{
    public required DLCStageResources2 kitchen { get; init; }

    /// <summary>Objects that look different on each tour, by ID.</summary>
    readonly Dictionary<string, Template> prefabs = new()
    {
        ["truck"] = TruckLook.BuildTruck,
        ["toll"] = TollGate.Build,
        ["lane"] = TruckBehaviour.Build,
    };

    internal static DLCFoodtruckResources Pack() =>
        new()
        {
            kitchen = CafeResources.Of(
                Content.Table<CafeTable>("foodtruck/floor.json") with
                {
                    Look = TruckLook.Current.Floor,
                }
            ),
        };

    public Template? GetPrefabById(string id) => prefabs.GetValueOrDefault(id);

    public static Picture GetSpriteByID(string spriteId) => Pictures.Get(spriteId);
}
