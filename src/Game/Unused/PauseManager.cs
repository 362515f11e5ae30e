namespace Kettlorum.Game.Unused;

/// <summary>Hides an old pause sign when the game starts, because pauses now have a popup.</summary>
public sealed class PauseManager : OnePerGame<PauseManager>
{
    public SceneObject? pause;

    protected override void InstanceCreated() => pause?.Active = false;
}
