namespace Kettlorum.Game.Day;

/// <summary>An arrow for those who know the recipe: it ends the whole lesson.</summary>
public sealed class TutoTriSkipAll : Component
{
    public required TutorialManager tutorial_manager;
    public required SceneObject arrow;

    protected override void Created() => TutoTriSkip.Nod(this, arrow);

    public void SkipAll() => tutorial_manager.SkipAllTuto();
}
