namespace Kettlorum.Game.Machines;

/// <summary>A cold cupboard that several machines share. Its door opens for whoever takes something out of any of them.</summary>
public abstract class Refri(string name) : Component
{
    internal const float DoorSeconds = 1;
    internal const string Open = "is_open";

    public required Animator ani_door;

    /// <summary>The door is closed, and may open.</summary>
    public bool flag_door { get; private set; } = true;

    /// <summary>The machines of its player find it by its name.</summary>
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

/// <summary>One of the things in such a cupboard.</summary>
public abstract class MachineRackRefri(string cupboard) : Machine
{
    /// <summary>Null on a map without one.</summary>
    public Refri? refri { get; private set; }

    protected override void Started()
    {
        base.Started();
        refri = WorldIso.instance.GetObject(cupboard + Owner.spot_suffix)?.Get<Refri>();
    }

    protected override void OnGrab() => refri?.OpenDoor();
}

public sealed class MachineRackRefriPeru() : MachineRackRefri(RefriPeru.Name);

public sealed class MachineRackRefriValentine() : MachineRackRefri(RefriValentine.Name);
