namespace Kettlorum.Game.Unused;

/// <summary>A guest who is only part of the scenery, and has no patience to lose.</summary>
public sealed class CustomerMapFace : WalkingFace
{
    protected override void Created() => Init("");

    public override void Init(string pool_id) => Dress(patience: 0);
}
