namespace Kettlorum.Game.Interface;

/// <summary>
/// Short animations that respond to a press. If the player presses again before one has ended, it starts again from the
/// beginning, so that the two don't add up.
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

    /// <summary>Briefly tints something in another colour.</summary>
    public static Tween SafePunchColor(Drawn graphic, Color colour, float duration)
    {
        Tweens.Rewind(graphic);
        return Tweens
            .To(graphic, () => graphic.Tint, value => graphic.Tint = value, colour, duration)
            .Loop(2, yoyo: true)
            .InRealTime();
    }
}
