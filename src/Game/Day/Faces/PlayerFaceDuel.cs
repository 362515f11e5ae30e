namespace Kettlorum.Game;

/// <summary>A player of a duel, in a frame or on the podium.</summary>
public sealed class PlayerFaceDuel : PlayerFaceBase
{
    public void Init(string pool_id, string suit_sel) => LoadBody(suit_sel, pool_id);

    public void Greet() => SetProp("greet", 1);

    public override void OnBodyCreated()
    {
        UpdateDirection();
        base.OnBodyCreated();
    }
}
