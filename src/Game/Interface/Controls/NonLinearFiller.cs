namespace Kettlorum.Game.Interface;

/// <summary>A bar on which the way from one milestone to the next may be shorter or longer than what it stands for.</summary>
public sealed class NonLinearFiller : Component
{
    /// <param name="value">What is reached there.</param>
    /// <param name="ghost_percent">How full the bar is for whoever arrives, and for whoever goes on from there.</param>
    public readonly record struct Milestone(int value, (float min, float max) ghost_percent);

    /// <summary>What is shown.</summary>
    public float input_value;

    public (int min, int max) value_limits = (0, 9000);

    /// <summary>The milestones, from the lowest to the highest.</summary>
    public Milestone[] milestones = [];

    /// <summary>Fills the bar, from 0 to 1.</summary>
    public required Action<float> filler;

    /// <param name="milestoneGoals">For all milestones after the first, which is 0.</param>
    /// <param name="maxValue">More is never shown.</param>
    public void SetData(int[] milestoneGoals, int maxValue)
    {
        value_limits.max = maxValue;
        for (var i = 0; i < milestones.Length; i++)
            milestones[i] = milestones[i] with { value = i == 0 ? 0 : milestoneGoals[i - 1] };
    }

    public void SetValue(float value)
    {
        input_value = Math.Clamp(value, value_limits.min, value_limits.max);
        filler(Share());
    }

    public Tween AnimateValue(float newValue, float duration) =>
        Tweens.To(this, () => input_value, SetValue, newValue, duration);

    float Share()
    {
        if (Array.FindLastIndex(milestones, one => one.value == input_value) is >= 0 and var exact)
            return milestones[exact].ghost_percent.max;
        var above = Array.FindIndex(milestones, one => one.value > input_value);
        if (above <= 0)
            return above < 0 ? 1 : milestones[0].ghost_percent.min;
        var from = milestones[above - 1];
        var to = milestones[above];
        return float.Lerp(
            from.ghost_percent.max,
            to.ghost_percent.min,
            (input_value - from.value) / (to.value - from.value)
        );
    }
}
