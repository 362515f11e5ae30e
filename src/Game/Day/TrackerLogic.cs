namespace Kettlorum.Game;

/// <summary>Counts something up to a target.</summary>
public sealed class TrackerLogic
{
    public string id = "";

    /// <summary>What it means that the target is reached.</summary>
    public string trigger_id = "";

    public float current, target;
}
