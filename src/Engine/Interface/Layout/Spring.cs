namespace Kettlorum.Engine;

/// <summary>
/// An empty child of a row or column that takes up the remaining space, and so pushes the others apart.
/// </summary>
public sealed class Spring : Component, ISized
{
    public Vector2 PreferredSize => default;
}
