using Kettlorum.Game.IsoSorting;

namespace Kettlorum.Game.Day;

/// <summary>Builds the cook of a level. A cafe can replace this with a template of its own.</summary>
public static class CookTemplate
{
    public static void Build(SceneObject root)
    {
        root.Add(new SortGroup { Layer = "ObjectIso" });
        root.Add(new ObjectDepthGroup { isStatic = false });
        root.Add(new PlayerHybrideSorting { isStatic = false });
        root.Add(new ObjectIso { isStatic = false });
        root.Add(new Stats(StatId.MoveSpeed));
        root.Add(new GlobalBuffPlacer());
        root.Add(new PlayerData());
        // When the near hand becomes empty, the dish in the far hand moves there. A single dish is
        // always in the near hand.
        root.Add(new ProductCarryManager { stack_order = ProductCarryManager.StackOrder.StackToLowest });
        root.Add(
            new PlayerFace2
            {
                hands = [Hand(root, "near", isFar: false), Hand(root, "far", isFar: true)],
                speed_cloud_fx = root.AddChild("dust", SpeedCloud.Build).GetRequired<SpeedCloud>(),
            }
        );
        root.Add(new PlayerMove());
        root.Add(new Player());
    }

    static ProductHand Hand(SceneObject cook, string name, bool isFar)
    {
        var hand = cook.AddChild(name);
        ProductCarry.Build(hand);
        return hand.Add(new ProductHand(isFar));
    }
}
