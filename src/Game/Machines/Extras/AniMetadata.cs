namespace Kettlorum.Game.Machines;

/// <summary>On a model: where its signs and its middle are. Only one cafe's models have it; elsewhere the machine says it itself.</summary>
public sealed class AniMetadata : Component
{
    public Vector2 timer_pos;
    public Vector2 center_pos;

    /// <summary>Degrees.</summary>
    public float timer_rot;

    public int size_x;
    public int size_y;
}
