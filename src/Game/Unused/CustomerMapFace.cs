namespace Kettlorum.Game.Unused;

/// <summary>A guest who belongs to the scenery: nobody waits for him.</summary>
public sealed class CustomerMapFace : WalkingFace
{
    protected override void Created() => Init("");

    public override void Init(string pool_id) => Dress(patience: 0);
}
