namespace Kettlorum.Game.Interface;

/// <summary>
/// Short animations in answer to a press. If the next press comes too early, they start again from the beginning
/// instead of adding up.
/// </summary>
public static class UIAnimationUtils
{
    public static Tween SafePunch(
        SceneObject transform,
        Vector2 scale,
        float duration,
        int vibrato = 10,
        float elasticity = 1
    )
    {
        Tweens.Rewind(transform);
        return transform.PunchScale(scale, duration, vibrato, elasticity).InRealTime();
    }

    /// <summary>Changes to a colour and back.</summary>
    public static Tween SafePunchColor(Drawn graphic, Color colour, float duration)
    {
        Tweens.Rewind(graphic);
        return Tweens
            .To(graphic, () => graphic.Tint, value => graphic.Tint = value, colour, duration)
            .Loop(2, yoyo: true)
            .InRealTime();
    }
}
