namespace Kettlorum.Game;

/// <summary>What is seen of a walker.</summary>
public interface IObjectFace
{
    float Speed { get; set; }

    void Walk(Vector2 dir);

    void Stop();

    /// <summary>Stands still and faces something.</summary>
    void Stop(Vector2 dir);
}
