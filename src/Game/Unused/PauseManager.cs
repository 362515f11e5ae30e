namespace Kettlorum.Game.Unused;

/// <summary>Keeps a sign for pauses out of sight. The pause has a popup of its own.</summary>
public sealed class PauseManager : OnePerGame<PauseManager>
{
    public SceneObject? pause;

    protected override void FirstCreated() => pause?.Active = false;
}
