namespace Kettlorum.Game.Machines;

/// <summary>
/// An additional effect of a machine's model, such as steam. Its methods are called when the machine changes its state.
/// </summary>
public abstract class MachineModule : Component
{
    protected Animator? ani { get; private set; }

    public void Init(Animator ani) => this.ani = ani;

    /// <summary>Called in every frame.</summary>
    public virtual void Render(string state) { }

    public virtual void OnNormalEnter() { }

    public virtual void OnProductionEnter(MachineSpotData.MachineProductionDTO? product, StateInfo stateInfo) { }

    public virtual void OnDoneEnter() { }

    /// <summary>Returns false if there should be no sound when the cook takes a dish.</summary>
    public virtual bool PlaySoundGrab(int currentStock) => true;
}
