namespace Kettlorum.Game.World;

/// <summary>How somebody is sent to the object, and what he does there.</summary>
public partial class ObjectPoke
{
    /// <summary>A walker's owner: the cook, a guest.</summary>
    public interface IPokeCaster
    {
        /// <summary>Whether the walker turns to the object.</summary>
        bool EvalPokeObject(ObjectMove.ActionDTO action);

        /// <summary>Uses the object, which lets the walker go on by <see cref="ObjectMove.OnCompleteAction"/>.</summary>
        void PokeObject(ObjectMove.ActionDTO action);
    }

    /// <summary>The player taps it.</summary>
    public virtual void OnMouseDown_IRC() => OnPokeClicked();

    /// <summary>A bot or a recorded match taps it.</summary>
    public virtual void OnExternalMouseDown(Parameters? papapa) => OnPokeClicked();

    public virtual void OnPokeClicked() => SendCook(told: null);

    /// <summary>Sends the cook to use it, if he can come.</summary>
    /// <param name="told">What a recording has to know of the tap besides.</param>
    private protected void SendCook(Parameters? told)
    {
        if (GenericLogic.Current is not { IsRunning: true } || !IsPokeable || !CallPlayer(docks))
            return;
        PlayerManager.TakeTap();
        Owner.OnPokeClick(Object.Name, told);
    }

    /// <summary>Sends the cook to the nearest of some docks, seen from where he will be by then. False when he cannot come.</summary>
    public bool CallPlayer(ObjectDock[] docks)
    {
        var walker = Player.Move;
        var from = walker.CellPositionPredicted;
        return docks.MinBy(dock => Vector2.Distance(dock.dock, from)) is { } nearest
            && walker.ClickACell(nearest.dock, nearest.direction, this);
    }

    /// <summary>Whether the cook turns to it when he comes.</summary>
    public virtual bool EvalPoke(Player player, ObjectMove.ActionDTO action) => true;

    /// <summary>Whether a guest turns to it when he comes.</summary>
    public virtual bool EvalPoke(Customer customer, ObjectMove.ActionDTO action) => true;

    /// <summary>The cook is there and uses it. Each use must let him go in the end, or he stands there for ever.</summary>
    public virtual void Poke(Player player, ObjectMove.ActionDTO action) => player.CompleteAction(UseSeconds);

    /// <summary>A guest is there and uses it. Each use must let him go in the end.</summary>
    public virtual void Poke(Customer customer, ObjectMove.ActionDTO action) => customer.CompleteAction(UseSeconds);
}
