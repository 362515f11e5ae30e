namespace Kettlorum.Game.World;

/// <summary>The visible part of a cook or guest who can walk.</summary>
public interface IObjectFace
{
    /// <param name="pool_id">
    /// The ID of the pool that contains the character's clothes. Not used for characters whose clothes can't be
    /// changed.
    /// </param>
    void Init(string pool_id);

    float Speed { get; set; }

    void Walk(Vector2 dir);

    void Stop();

    /// <summary>Stops walking and looks in a direction.</summary>
    void Stop(Vector2 dir);

    /// <summary>Sets a named property, such as "is_angry", that changes the animation.</summary>
    void SetProp(string name, bool value);

    /// <inheritdoc cref="SetProp(string, bool)"/>
    void SetProp(string name, int value);
}
