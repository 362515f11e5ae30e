namespace Kettlorum.Game.Machines;

/// <summary>
/// One of the day's special rules, applied to a single machine. Subclasses change how the machine works.
/// </summary>
public abstract class GenericMachineModifier : Component
{
    protected OmniPlayer? omni_player { get; private set; }
    protected IMachine? mac { get; private set; }

    public virtual void Init(OmniPlayer omni_player, IMachine mac)
    {
        this.omni_player = omni_player;
        this.mac = mac;
    }

    /// <summary>Called in every frame.</summary>
    public virtual void UpdateLogic() { }

    /// <summary>Called when a cook has taken a portion, unless the portion was added to another dish.</summary>
    public virtual void OnGrabLogic() { }

    public virtual void OnEnterStateDone() { }

    /// <summary>Called when the last portion has been taken, so that the machine is empty.</summary>
    public virtual void OnEnterStateNormalNF() { }

    public virtual bool GrabAndServeDisabled() => false;

    /// <summary>Returns true if the dish in the machine can't be served, for example because it's burnt.</summary>
    public virtual bool UnusableDish() => false;
}
