namespace Kettlorum.Game;

/// <summary>An attraction: guests use it by themselves, and pay without being asked.</summary>
public abstract class Servicer : ObjectPoke
{
    /// <summary>Of its level, for two plays.</summary>
    public int price { get; private set; }

    /// <summary>From its place to where its earnings rise.</summary>
    public Vector2 collect_position;

    /// <summary>A play is over and pays.</summary>
    public void Collect() { }
}
