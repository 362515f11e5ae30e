namespace Kettlorum.Game;

/// <summary>
/// Makes dishes: takes something out of the cook's hands, or nothing, works for a while, and holds what it has made until it is taken.
/// </summary>
public partial class Machine : ObjectPoke
{
    public virtual void SetAutoTriggerProd(bool val) { }
    public virtual void ProductTipThis(Player? player) { }

    /// <summary>A cook has started it.</summary>
    protected virtual void OnNormalPoke(Player? player) { }

    /// <summary>A cook takes what it has made.</summary>
    protected virtual void OnDonePoke(Player player) { }

    protected virtual void OnGrab() { }
    protected virtual void OnQuaChange() { }
    protected virtual void OnNormalEnter() { }
    protected virtual void OnProductionEnter(StateInfo stateInfo) { }
    protected virtual void OnProductionExit() { }
    protected virtual void OnProductionDone() { }
    protected virtual void OnDoneEnter() { }
}
