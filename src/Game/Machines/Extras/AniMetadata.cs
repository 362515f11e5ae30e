namespace Kettlorum.Game.Machines;

/// <summary>
/// Says where the signs and the centre of a model are. Only the models of one cafe have this component. In all other
/// cafes, the machine itself says so.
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
