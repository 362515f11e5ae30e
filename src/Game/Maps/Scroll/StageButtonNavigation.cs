namespace Kettlorum.Game.Maps;

/// <summary>
/// Animates an arrow button that turns the page, so that it moves back and forth in its direction. The arrow gets an
/// exclamation mark if it leads to a cafe that can be bought or opened.
/// </summary>
public sealed class StageButtonNavigation : Component
{
    const float Seconds = .5f;
    const float Distance = 5;

    SceneObject mark = null!;

    int Side => Object.Scale.X < 0 ? -1 : 1;

    protected override void Created() => mark = Box.Exclamation(Object, 22, 22);

    protected override void LateStep() => mark.Active = CafeToBuy.ArrowDirection == Side;

    // Wait for the first frame, because only then is the arrow moved to its place at the edge of the window.
    protected override void Started() => After(0, Bob);

    /// <summary>
    /// Moves the arrow relative to its current place, because that changes with the size of the window.
    /// </summary>
    void Bob()
    {
        var moved = 0f;
        Tweens
            .To(
                this,
                () => moved,
                value =>
                {
                    Object.X += Side * (value - moved);
                    moved = value;
                },
                Distance,
                Seconds
            )
            .WithEase(Ease.Linear)
            .Loop(yoyo: true);
    }
}
