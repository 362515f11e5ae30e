namespace Kettlorum.Game.World;

/// <summary>The states that a machine can be in. Recorded days contain these strings.</summary>
public static class MachineStates
{
    /// <summary>The machine is free.</summary>
    public const string Normal = "normal";

    /// <summary>The machine is free, too. None of the game's own machines use this state.</summary>
    public const string Idle = "idle";

    /// <summary>The machine is working.</summary>
    public const string Production = "production";

    /// <summary>A dish is ready.</summary>
    public const string Done = "done";
}
