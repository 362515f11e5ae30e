namespace Kettlorum.Game.World;

/// <summary>What is seen of a walker.</summary>
public interface IObjectFace
{
    /// <param name="pool_id">What he wears, where that is chosen.</param>
    void Init(string pool_id);

    float Speed { get; set; }

    void Walk(Vector2 dir);

    void Stop();

    /// <summary>Stands still and faces something.</summary>
    void Stop(Vector2 dir);

    /// <summary>Something has happened to him, by name.</summary>
    void SetProp(string name, bool value);

    /// <inheritdoc cref="SetProp(string, bool)"/>
    void SetProp(string name, int value);
}
