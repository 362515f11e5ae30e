namespace Kettlorum.Game.Machines;

/// <summary>A modifier that changes how one machine works today.</summary>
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

    /// <summary>Called when a portion has been taken, unless it was added to another dish.</summary>
    public virtual void OnGrabLogic() { }

    public virtual void OnEnterStateDone() { }

    /// <summary>Called when the last portion has been taken.</summary>
    public virtual void OnEnterStateNormalNF() { }

    public virtual bool GrabAndServeDisabled() => false;

    /// <summary>Returns true if a dish that is taken now can't be served.</summary>
    public virtual bool UnusableDish() => false;
}
