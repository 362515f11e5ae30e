namespace Kettlorum.Game.Day;

/// <summary>Counts something up to a target.</summary>
public sealed class TrackerLogic
{
    public const float NoCrisis = -1;

    public string id = "";

    /// <summary>What it means that the target is reached. Empty when that means nothing.</summary>
    public string trigger_id = "";

    /// <summary>How long before the target everybody is warned.</summary>
    public float trigger_crisis = NoCrisis;

    public float current;
    public float target;

    /// <summary>The warning is still to come.</summary>
    public bool flag_crisis = true;

    /// <summary>Whether it counts. A lesson may stop the clock.</summary>
    public bool is_active = true;

    public float Progress => current / target;

    public bool IsComplete => current >= target;

    internal bool EntersCrisis() => trigger_crisis != NoCrisis && flag_crisis && current >= target - trigger_crisis;

    float o_current;

    /// <summary>Remembers where it begins.</summary>
    internal void Init() => o_current = current;

    public void Reset()
    {
        current = o_current;
        flag_crisis = true;
    }
}
