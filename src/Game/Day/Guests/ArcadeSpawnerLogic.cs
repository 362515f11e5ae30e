namespace Kettlorum.Game.Day;

/// <summary>Creates the guests who come to play, one at a time.</summary>
public sealed class ArcadeSpawnerLogic : GenericObjectSpawnerLogic
{
    public override void Spawn(Template fab, SceneObject? parent)
    {
        var guest = SceneObject.Build<CustomerArcade>("player", fab, parent);
        guest.Init();
        guest.PrepareConsumerIntro();
    }
}
