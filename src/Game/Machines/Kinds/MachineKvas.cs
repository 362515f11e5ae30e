namespace Kettlorum.Game.Machines;

/// <summary>Stands behind a door of its own, which opens for a moment when somebody takes something.</summary>
public sealed class MachineKvas : Machine
{
    public required Animator ani_door;

    /// <summary>The door is closed, and may open.</summary>
    public bool flag_door { get; private set; } = true;

    protected override void OnGrab()
    {
        if (!flag_door)
            return;
        flag_door = false;
        After(Refri.DoorSeconds, () => flag_door = true);
        ani_door.Fire(Refri.Open);
    }
}
