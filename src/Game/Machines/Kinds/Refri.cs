namespace Kettlorum.Game.Machines;

/// <summary>
/// A fridge that contains several machines. Its door opens for a moment when a cook takes something out.
/// </summary>
public abstract class Refri(string name) : Component
{
    internal const float DoorSeconds = 1;
    internal const string Open = "is_open";

    public required Animator ani_door;

    /// <summary>True while the door is closed and can be opened.</summary>
    public bool flag_door { get; private set; } = true;

    /// <summary>
    /// Registers the fridge by name, so that its machines can find it. In a duel, each player has their own fridge.
    /// </summary>
    public void Init(OmniPlayer? omniPlayer) => WorldIso.instance.AddObject(name + omniPlayer?.spot_suffix, Object);

    public void OpenDoor()
    {
        if (!flag_door)
            return;
        flag_door = false;
        After(DoorSeconds, () => flag_door = true);
        ani_door.Fire(Open);
    }
}

public sealed class RefriPeru() : Refri(Name)
{
    internal const string Name = "refri-peru";
}

public sealed class RefriValentine() : Refri(Name)
{
    internal const string Name = "refri-val";
}

/// <summary>A tray in a fridge.</summary>
public abstract class MachineRackRefri(string refriName) : Machine
{
    /// <summary>The fridge that contains this tray, or null if the map has none.</summary>
    public Refri? refri { get; private set; }

    protected override void Started()
    {
        base.Started();
        refri = WorldIso.instance.GetObject(refriName + Owner.spot_suffix)?.Get<Refri>();
    }

    protected override void OnGrab() => refri?.OpenDoor();
}

public sealed class MachineRackRefriPeru() : MachineRackRefri(RefriPeru.Name);

public sealed class MachineRackRefriValentine() : MachineRackRefri(RefriValentine.Name);
