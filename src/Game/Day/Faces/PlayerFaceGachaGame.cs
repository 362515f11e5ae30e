namespace Kettlorum.Game.Day;

/// <summary>
/// A cook who shows the outfit that has come out of the capsule machine. The player can turn the cook round.
/// </summary>
public sealed class PlayerFaceGachaGame : PlayerFaceBase
{
    Action? onDressed;

    /// <inheritdoc cref="PlayerFaceShop.loading"/>
    public SceneObject? loading;

    public void CreateBody(string suit_id, Action? callback)
    {
        onDressed = callback;
        var isReady = LoadBody(suit_id, PlayerFaceShop.Pool);
        loading?.Active = !isReady;
    }

    public override void OnBodyCreated()
    {
        loading?.Active = false;
        UpdateDirection();
        SetProp("idle", 4);
        onDressed?.Invoke();
        base.OnBodyCreated();
    }
}
