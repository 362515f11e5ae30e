namespace Kettlorum.Game;

/// <summary>Shows what has come out of the capsule machine. He can be turned round.</summary>
public sealed class PlayerFaceGachaGame : PlayerFaceBase
{
    static readonly Vector2[] directions = [new(1, 0), new(0, -1), new(-1, 0), new(0, 1)];

    int c_dir;
    Action? whenDressed;

    /// <inheritdoc cref="PlayerFaceShop.loading"/>
    public SceneObject? loading;

    public void CreateBody(string suit_id, Action? callback)
    {
        whenDressed = callback;
        var isReady = LoadBody(suit_id, PlayerFaceShop.Pool);
        loading?.Active = !isReady;
    }

    public override void OnBodyCreated()
    {
        loading?.Active = false;
        UpdateDirection();
        SetProp("idle", 4);
        whenDressed?.Invoke();
        base.OnBodyCreated();
    }

    public void RotateRight() => Rotate(1);
    public void RotateLeft() => Rotate(directions.Length - 1);

    void Rotate(int quarters)
    {
        c_dir = (c_dir + quarters) % directions.Length;
        direction = directions[c_dir];
        UpdateDirection();
    }
}
