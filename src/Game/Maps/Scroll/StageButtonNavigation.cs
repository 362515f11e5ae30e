namespace Kettlorum.Game.Maps;

/// <summary>An arrow that turns the page bobs the way it points. Where it leads to a cafe that could be bought or opened, it says so.</summary>
public sealed class StageButtonNavigation : Component
{
    const float Seconds = .5f;
    const float Way = 5;

    SceneObject mark = null!;

    int Side => Object.Scale.X < 0 ? -1 : 1;

    protected override void Created() => mark = Box.Exclamation(Object, 22, 22);

    protected override void LateStep() => mark.Active = CafeToBuy.Way == Side;

    // When it is first seen it has its place at the window's edge.
    protected override void Started() => After(0, Bob);

    /// <summary>From wherever it is by then: the window may change, and its place with that.</summary>
    void Bob()
    {
        var gone = 0f;
        Tweens
            .To(this, () => gone, value => (Object.X, gone) = (Object.X + Side * (value - gone), value), Way, Seconds)
            .By(Ease.Linear)
            .Loop(yoyo: true);
    }
}
