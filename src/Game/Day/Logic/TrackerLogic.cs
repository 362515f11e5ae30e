namespace Kettlorum.Game.Day;

/// <summary>A counter with a target.</summary>
public sealed class TrackerLogic
{
    public const float NoCrisis = -1;

    public string id = "";

    /// <summary>Identifies the event that happens when the target is reached. Empty if there's none.</summary>
    public string trigger_id = "";

    /// <summary>How far before the target the warning comes, or <see cref="NoCrisis"/> for no warning.</summary>
    public float trigger_crisis = NoCrisis;

    public float current;
    public float target;

    /// <summary>True until the warning has been given.</summary>
    public bool flag_crisis = true;

    /// <summary>True if the counter is running. A lesson can stop the clock.</summary>
    public bool is_active = true;

    public float Progress => current / target;

    public bool IsComplete => current >= target;

    internal bool EntersCrisis() => trigger_crisis != NoCrisis && flag_crisis && current >= target - trigger_crisis;

    float o_current;

    /// <summary>Stores the initial value for <see cref="Reset"/>.</summary>
    internal void Init() => o_current = current;

    public void Reset()
    {
        current = o_current;
        flag_crisis = true;
    }
}
