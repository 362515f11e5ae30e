namespace Kettlorum.Game.Day;

/// <summary>A body in a given outfit that is only there to be looked at, in a portrait or on a stage.</summary>
public class PlayerFaceSelfie : PlayerFaceBase
{
    public void Init(string pool_id, string suit_sel) => LoadBody(suit_sel, pool_id);

    public override void OnBodyCreated()
    {
        UpdateDirection();
        base.OnBodyCreated();
    }
}
