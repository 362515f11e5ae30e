namespace Kettlorum.Game.Interface;

/// <summary>A dark screen with a round hole that shrinks to nothing and grows back.</summary>
/// <remarks>It keeps real time. A change of scene that is asked for in a pause must not wait for its end: the pause's own popup goes with the scene.</remarks>
public sealed class Curtain : UiCurtain
{
    const float Seconds = .3f;
    const float WideOpen = 11;

    /// <summary>Wide open, it is larger than the longest way across a narrow window.</summary>
    readonly Hole rt_mask_hole = new() { Size = new(180), Radius = 90 };

    protected override void Created()
    {
        Object.Add(new Darkness(Palette.Dim)).Holes.Add(rt_mask_hole);
        // What is seen through the hole is about to go, or has only just come.
        var shield = Object.Child("shield");
        shield.Add(Anchored.ToAllEdges());
        shield.Add<Touchable>();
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

    /// <summary>Opens or closes from wherever it is: a second change of scene may come on the way.</summary>
    Tween ScaleTo(float scale)
    {
        Tweens.Kill(rt_mask_hole);
        return Tweens
            .To(rt_mask_hole, () => rt_mask_hole.Scale, value => rt_mask_hole.Scale = value, scale, Seconds)
            .Real();
    }
}
