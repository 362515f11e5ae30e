namespace Kettlorum.Game.Machines;

/// <summary>A rule of the day that a machine obeys.</summary>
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

    /// <summary>A portion was taken, but not to be added to another dish.</summary>
    public virtual void OnGrabLogic() { }

    public virtual void OnEnterStateDone() { }

    /// <summary>The last portion is gone.</summary>
    public virtual void OnEnterStateNormalNF() { }

    public virtual bool GrabAndServeDisabled() => false;

    /// <summary>What is taken now cannot be served.</summary>
    public virtual bool UnusableDish() => false;
}
