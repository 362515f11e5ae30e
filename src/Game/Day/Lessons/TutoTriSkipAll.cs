namespace Kettlorum.Game.Day;

/// <summary>An arrow that ends the whole lesson, for players who already know the recipe.</summary>
public sealed class TutoTriSkipAll : Component
{
    public required TutorialManager tutorial_manager;
    public required SceneObject arrow;

    protected override void Created() => TutoTriSkip.Nod(this, arrow);

    public void SkipAll() => tutorial_manager.SkipAllTuto();
}
