namespace Kettlorum.Game.Machines;

/// <summary>
/// The positions of a model's signs and of its centre. This component is only used in one cafe. In all others, these
/// values are stored in the machine itself.
/// </summary>
public sealed class AniMetadata : Component
{
    public Vector2 timer_pos;
    public Vector2 center_pos;

    /// <summary>Rotation of the timer, in degrees.</summary>
    public float timer_rot;

    public int size_x;
    public int size_y;
}
