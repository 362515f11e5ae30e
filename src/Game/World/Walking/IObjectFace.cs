namespace Kettlorum.Game.World;

/// <summary>The visible body of a cook or guest, with their walking animation.</summary>
public interface IObjectFace
{
    /// <param name="pool_id">
    /// The ID of the outfit pool, which is the set of clothes that the character wears. Ignored for characters whose
    /// clothes can't be changed.
    /// </param>
    void Init(string pool_id);

    float Speed { get; set; }

    void Walk(Vector2 dir);

    void Stop();

    /// <summary>Stops the walking animation, and turns the character in this direction.</summary>
    void Stop(Vector2 dir);

    /// <summary>Sets a property that changes the animation, such as "is_angry".</summary>
    void SetProp(string name, bool value);

    /// <inheritdoc cref="SetProp(string, bool)"/>
    void SetProp(string name, int value);
}
