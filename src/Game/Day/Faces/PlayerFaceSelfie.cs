namespace Kettlorum.Game.Day;

/// <summary>Somebody in the clothes that he is given, to be looked at: for a portrait, or on a stage.</summary>
public class PlayerFaceSelfie : PlayerFaceBase
{
    public void Init(string pool_id, string suit_sel) => LoadBody(suit_sel, pool_id);

    public override void OnBodyCreated()
    {
        UpdateDirection();
        base.OnBodyCreated();
    }
}
