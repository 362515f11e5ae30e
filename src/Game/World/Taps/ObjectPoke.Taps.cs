namespace Kettlorum.Game.World;

/// <summary>This part sends the cook or a guest to the object, and defines what they do there.</summary>
public partial class ObjectPoke
{
    /// <summary>The owner of an <see cref="ObjectMove"/>, which is the cook or a guest.</summary>
    public interface IPokeCaster
    {
        /// <summary>Returns true if the walker should turn towards the object.</summary>
        bool EvalPokeObject(ObjectMove.ActionDTO action);

        /// <summary>
        /// Uses the object. When that's done, <see cref="ObjectMove.OnCompleteAction"/> has to be called, so that the
        /// walker can go on.
        /// </summary>
        void PokeObject(ObjectMove.ActionDTO action);
    }

    /// <summary>Called when the player taps the object.</summary>
    public virtual void OnMouseDown_IRC() => OnPokeClicked();

    /// <summary>Called when a bot or a recorded match taps the object.</summary>
    public virtual void OnExternalMouseDown(Parameters? papapa) => OnPokeClicked();

    public virtual void OnPokeClicked() => SendCook(told: null);

    /// <summary>Sends the cook to use the object, if that's possible.</summary>
    /// <param name="told">What the recording of a match stores about the tap, besides the object's name.</param>
    private protected void SendCook(Parameters? told)
    {
        if (GenericLogic.Current is not { IsRunning: true } || !IsPokeable || !CallPlayer(docks))
            return;
        PlayerManager.ConsumeTap();
        Owner.OnPokeClick(Object.Name, told);
    }

    /// <summary>
    /// Sends the cook to the dock that's nearest to where the cook's errands end. Returns false if the cook can't come.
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
    /// Called when the cook has arrived. Every override must eventually call the cook's CompleteAction, otherwise the
    /// cook stays there forever.
    /// </summary>
    public virtual void Poke(Player player, ObjectMove.ActionDTO action) => player.CompleteAction(UseSeconds);

    /// <summary>
    /// Called when a guest has arrived. Every override must eventually call the guest's CompleteAction, otherwise the
    /// guest stays there forever.
    /// </summary>
    public virtual void Poke(Customer customer, ObjectMove.ActionDTO action) => customer.CompleteAction(UseSeconds);
}
