namespace Kettlorum.Game.Interface;

/// <summary>
/// A progress bar with milestones. The distances between them on the bar needn't be proportional to their values.
/// </summary>
public sealed class NonLinearFiller : Component
{
    /// <param name="value">The value at which the milestone is reached.</param>
    /// <param name="ghost_percent">
    /// How full the bar is just before the milestone is reached (min), and as soon as it's reached (max). Both are from
    /// 0 to 1.
    /// </param>
    public readonly record struct Milestone(int value, (float min, float max) ghost_percent);

    /// <summary>The value that the bar shows.</summary>
    public float input_value;

    public (int min, int max) value_limits = (0, 9000);

    /// <summary>The milestones, in ascending order of their values.</summary>
    public Milestone[] milestones = [];

    /// <summary>Draws the bar. Called with the filled fraction, from 0 to 1.</summary>
    public required Action<float> filler;

    /// <param name="milestoneGoals">The values of all milestones except the first, which is always at 0.</param>
    /// <param name="maxValue">The highest value that the bar can show.</param>
    public void SetData(int[] milestoneGoals, int maxValue)
    {
        value_limits.max = maxValue;
        for (var i = 0; i < milestones.Length; i++)
            milestones[i] = milestones[i] with { value = i == 0 ? 0 : milestoneGoals[i - 1] };
    }

    public void SetValue(float value)
    {
        input_value = Math.Clamp(value, value_limits.min, value_limits.max);
        filler(FilledFraction());
    }

    public Tween AnimateValue(float newValue, float duration) =>
        Tweens.To(this, () => input_value, SetValue, newValue, duration);

    float FilledFraction()
    {
        if (Array.FindLastIndex(milestones, milestone => milestone.value == input_value) is >= 0 and var exact)
            return milestones[exact].ghost_percent.max;
        var next = Array.FindIndex(milestones, milestone => milestone.value > input_value);
        if (next <= 0)
            return next < 0 ? 1 : milestones[0].ghost_percent.min;
        var from = milestones[next - 1];
        var to = milestones[next];
        return float.Lerp(
            from.ghost_percent.max,
            to.ghost_percent.min,
            (input_value - from.value) / (to.value - from.value)
        );
    }
}
