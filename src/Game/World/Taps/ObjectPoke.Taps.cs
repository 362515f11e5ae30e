namespace Kettlorum.Game.World;

/// <summary>This part sends the cook to the object, and defines what cooks and guests do there.</summary>
public partial class ObjectPoke
{
    /// <summary>
    /// A cook or guest who can use objects. Their <see cref="ObjectMove"/> calls these methods when they reach one.
    /// </summary>
    public interface IPokeCaster
    {
        /// <summary>Returns true if the cook or guest should turn towards the object.</summary>
        bool EvalPokeObject(ObjectMove.ActionDTO action);

        /// <summary>
        /// Uses the object. When this is finished, <see cref="ObjectMove.OnCompleteAction"/> has to be called, so that
        /// the cook or guest can go on.
        /// </summary>
        void PokeObject(ObjectMove.ActionDTO action);
    }

    /// <summary>Called when the player has tapped the object.</summary>
    public virtual void OnMouseDown_IRC() => OnPokeClicked();

    /// <summary>Called when a bot or a recorded match acts as if it had tapped the object.</summary>
    public virtual void OnExternalMouseDown(Parameters? papapa) => OnPokeClicked();

    public virtual void OnPokeClicked() => SendCook(tapData: null);

    /// <summary>Sends the cook to the object to use it, unless that's impossible at the moment.</summary>
    /// <param name="tapData">
    /// Additional data about the tap, which is recorded together with the object's name. Null if there's none.
    /// </param>
    private protected void SendCook(Parameters? tapData)
    {
        if (GenericLogic.Current is not { IsRunning: true } || !IsPokeable || !CallPlayer(docks))
            return;
        PlayerManager.ConsumeTap();
        Owner.OnPokeClick(Object.Name, tapData);
    }

    /// <summary>
    /// Sends the cook to the nearest of these cells, as measured from the place of the cook's last errand. Returns
    /// false if the cook can't get there, or has too many errands.
    /// </summary>
    public bool CallPlayer(ObjectDock[] docks)
    {
        var walker = Player.Move;
        var from = walker.CellPositionPredicted;
        return docks.MinBy(dock => Vector2.Distance(dock.dock, from)) is { } nearest
            && walker.ClickACell(nearest.dock, nearest.direction, this);
    }

    /// <summary>Returns true if the cook should turn towards the object on arrival.</summary>
    public virtual bool EvalPoke(Player player, ObjectMove.ActionDTO action) => true;

    /// <summary>Returns true if the guest should turn towards the object on arrival.</summary>
    public virtual bool EvalPoke(Customer customer, ObjectMove.ActionDTO action) => true;

    /// <summary>
    /// Called when the cook has arrived. Overrides must make sure that the cook's CompleteAction is called at some
    /// point. Otherwise, the cook stays there forever.
    /// </summary>
    public virtual void Poke(Player player, ObjectMove.ActionDTO action) => player.CompleteAction(UseSeconds);

    /// <summary>
    /// Called when a guest has arrived. Overrides must make sure that the guest's CompleteAction is called at some
    /// point. Otherwise, the guest stays there forever.
    /// </summary>
    public virtual void Poke(Customer customer, ObjectMove.ActionDTO action) => customer.CompleteAction(UseSeconds);
}
