namespace Kettlorum.Game.Day;

/// <summary>Builds the tray on a desk, with room for one dish or two.</summary>
static class DeskTray
{
    /// <summary>The middle of the desk's top, relative to the desk.</summary>
    internal static readonly Vector2 Top = new(31, 40);

    internal static void BuildOne(SceneObject root) => Build(root, default(Vector2));

    /// <summary>
    /// Builds a tray for two dishes. The nearer one comes last, so that it's drawn in front of the other.
    /// </summary>
    internal static void BuildTwo(SceneObject root) => Build(root, new(15, 9), new(-15, -9));

    static void Build(SceneObject root, params ReadOnlySpan<Vector2> positions)
    {
        root.Position = Top;
        // Everything on the tray is drawn in front of the desk.
        root.Add(new SortGroup { SortOrder = 1 });
        foreach (var position in positions)
            root.AddChild("dish", ProductCarry.Build, position);
        root.Add(new ProductCarryManager());
    }
}
