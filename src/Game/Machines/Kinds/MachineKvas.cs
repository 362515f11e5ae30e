namespace Kettlorum.Game.Machines;

/// <summary>A machine behind a door. The door opens for a moment when a cook takes something.</summary>
public sealed class MachineKvas : Machine
{
    public required Animator ani_door;

    /// <summary>True while the door is closed and can be opened.</summary>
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
