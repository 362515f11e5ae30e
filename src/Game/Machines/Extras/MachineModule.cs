namespace Kettlorum.Game.Machines;

/// <summary>Something that a machine's model does besides: it smokes, it hushes. It hears of the machine's states.</summary>
public abstract class MachineModule : Component
{
    /// <summary>The machine's.</summary>
    protected Animator? ani { get; private set; }

    public void Init(Animator ani) => this.ani = ani;

    /// <summary>Called in every frame.</summary>
    public virtual void Render(string state) { }

    public virtual void OnNormalEnter() { }

    public virtual void OnProductionEnter(MachineSpotData.MachineProductionDTO? product, StateInfo stateInfo) { }

    public virtual void OnDoneEnter() { }

    /// <summary>False: the dish is taken in silence.</summary>
    public virtual bool PlaySoundGrab(int currentStock) => true;
}
