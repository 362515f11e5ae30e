namespace Kettlorum.Game.Machines;

/// <summary>
/// The positions of a model's signs and centre. Only the models of one cafe have this component. In all other cafes,
/// the machine itself stores these values.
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
