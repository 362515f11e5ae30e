namespace Kettlorum.Engine;

/// <summary>An empty child of a row or column that takes the room which the others leave: it pushes them apart.</summary>
public sealed class Spring : Component, ISized
{
    public Vector2 PreferredSize => default;
}
