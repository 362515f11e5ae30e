namespace Kettlorum.Game;

/// <summary>An arrow that turns the page bobs the way it points.</summary>
public sealed class StageButtonNavigation : Component
{
    const float Seconds = .5f, Way = 5;

    // When it is first seen it has its place at the window's edge.
    protected override void Started() => After(0, Bob);

    void Bob() => Object.MoveBy(new(Object.Scale.X < 0 ? -Way : Way, 0), Seconds).By(Ease.Linear).Loop(yoyo: true);
}
