namespace Kettlorum.Game.Interface;

/// <summary>
/// An iris transition between scenes: a dark screen with a round hole, which shrinks to nothing and grows again.
/// </summary>
/// <remarks>
/// Runs on real time, because the scene can also change while the game is paused. Such a pause only ends when the popup
/// that caused it is destroyed together with the old scene.
/// </remarks>
public sealed class Curtain : UiCurtain
{
    const float Seconds = .3f;
    const float WideOpen = 11;

    /// <summary>
    /// When fully open, the hole is larger than the diagonal of any window. Narrow windows have the longest diagonals,
    /// because they show more above and below.
    /// </summary>
    readonly Hole rt_mask_hole = new() { Size = new(180), Radius = 90 };

    protected override void Created()
    {
        Object.Add(new Darkness(Palette.Dim)).Holes.Add(rt_mask_hole);
        // The scene behind the hole is about to disappear or has only just appeared, so it must not be clickable.
        var inputBlocker = Object.AddChild("shield");
        inputBlocker.Add(Anchored.ToAllEdges());
        inputBlocker.Add<Touchable>();
    }

    protected override void Init() => rt_mask_hole.Scale = WideOpen;

    protected override void DoClose()
    {
        Sound.Play("curtain-close");
        ScaleTo(0).Then(OnClose);
    }

    protected override void DoOpen()
    {
        Sound.Play("curtain-open");
        ScaleTo(WideOpen).Then(OnOpen);
    }

    /// <summary>
    /// Opens or closes the hole, starting at its current size, because a new transition may begin before the previous
    /// one has ended.
    /// </summary>
    Tween ScaleTo(float scale)
    {
        Tweens.Kill(rt_mask_hole);
        return Tweens
            .To(rt_mask_hole, () => rt_mask_hole.Scale, value => rt_mask_hole.Scale = value, scale, Seconds)
            .InRealTime();
    }
}
