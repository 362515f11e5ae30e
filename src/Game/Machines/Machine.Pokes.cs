namespace Kettlorum.Game.Machines;

/// <summary>
/// This part defines what happens when a cook uses the machine. The cook either starts a run (which makes a new batch
/// of portions), waits for the current run to end, or takes a finished dish.
/// </summary>
public partial class Machine
{
    /// <summary>
    /// If a run ends within this many seconds after a cook has arrived, the cook waits for its end. Otherwise, the cook
    /// leaves again.
    /// </summary>
    const float WorthWaitingSeconds = 1;

    readonly Queue<PlayerQueue> player_queue = new();

    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        tip_player = player;
        ResyncProdTime();
        var (macLock, macProdDT) = IsPokeable ? Use(player) : default;
        Owner.OnPoke(Object.Name, player.Carry, state, macLock, macProdDT);
        if (macLock)
            return;
        if (macProdDT > 0)
            player.CancelErrandsNeeding(this, Output);
        player.CompleteAction(UseSeconds);
    }

    /// <summary>
    /// Lets the cook use the machine. Returns whether the cook has to stay and, if the machine was already working, how
    /// many seconds it still needs.
    /// </summary>
    (bool MacLock, float MacProdDT) Use(Player player)
    {
        var macLock = false;
        var left = 0f;
        if (IsFree)
            macLock = TryStart(player) && !automatic_prod;
        else if (state == MachineStates.Production)
            macLock = WaitForRunEnd(player, left = SecondsLeft);
        else if (state == MachineStates.Done)
            OnDonePoke(player);
        HideSingleHelp();
        return (macLock, left);
    }

    /// <summary>
    /// Called when a cook arrives while the machine is working. Returns true if the cook stays until the run is over.
    /// </summary>
    private protected virtual bool WaitForRunEnd(Player player, float secondsLeft)
    {
        if (secondsLeft >= WorthWaitingSeconds)
        {
            ShowTooEarly(player, secondsLeft);
            return false;
        }
        player_queue.Enqueue(new(player, ignore_poke: false));
        return true;
    }

    bool IsFree => state is "" or MachineStates.Normal or MachineStates.Idle;

    bool TryStart(Player player)
    {
        if (
            is_broken
            || MatchProduction(player) is not { } recipe
            || recipe.Input != "None" && player.Carry.UngrabProduct(recipe.Input).Id == "None"
        )
        {
            player.WrongAction();
            return false;
        }
        Owner.OnUngrabProduct(recipe.Input, this);
        product = recipe;
        StartRun(player);
        if (!automatic_prod)
            player_queue.Enqueue(new(player, ignore_poke: true));
        return true;
    }

    /// <summary>Called when the cook has handed over the ingredient that the recipe needs, if any.</summary>
    private protected virtual void StartRun(Player player) => OnNormalPoke(player);

    /// <summary>Starts a run, which makes a new batch of portions.</summary>
    /// <param name="player">
    /// The cook who started it. If the machine started by itself, the cook who used it last, or null if nobody has yet.
    /// </param>
    protected virtual void OnNormalPoke(Player? player)
    {
        Signal("isPoke");
        if (carry_on_input && product is { Input: not "None" })
            FillDisplay(product.Input);
    }

    /// <summary>
    /// Gives the cook a finished portion. If the cook is holding a dish to which it can be added, it's added to that.
    /// Otherwise, the cook takes it with a free hand, or in exchange for an ingredient.
    /// </summary>
    protected virtual void OnDonePoke(Player player)
    {
        var canGrab = Owner.GetProduct(Output) is not { cant_grab: true };
        if (MatchGrabAndServe(player) is { } recipe)
            AddPortionToDish(player, recipe);
        else if (canGrab && ProduceProduct(Output) is var dish && player.Carry.GrabProduct(dish))
            CompleteGrab(dish);
        else if (canGrab && FindExchange(player) is { } next)
            Exchange(player, next);
        else
            player.WrongAction();
    }

    /// <summary>
    /// A cook with full hands can sometimes exchange an ingredient for the finished dish, which also starts the next
    /// run. Returns the recipe of that run, or null if no exchange is possible. There are two cases. On days on which
    /// the bin must not be used, the cook couldn't get rid of the ingredient otherwise. And if the cook can only carry
    /// one item, the last portion can be exchanged.
    /// </summary>
    MachineSpotData.MachineProductionDTO? FindExchange(Player player) =>
        player.Carry.IsFull
        && (player.Carry.SingleCarry && GetRemainingStock() == 1 || Owner.HasModifier(ModifierIds.Trashless))
        && MatchProduction(player) is { Input: not "None" } next
            ? next
            : null;

    void AddPortionToDish(Player player, MachineSpotData.MachineProductionDTO recipe)
    {
        player.Carry.UngrabProduct(recipe.Input);
        Owner.OnUngrabProduct(recipe.Input, this);
        player.Carry.GrabProduct(ProduceProduct(recipe.Output));
        Owner.OnGrabProduct(recipe.Output, this);
        RemovePortion(shown: Production[0].Output);
        Grabbed();
    }

    void CompleteGrab(ProductCarry.ProductCarryDTO dish)
    {
        Owner.OnGrabProduct(dish.Id, this);
        RemovePortion(shown: Output);
        Grabbed();
        foreach (var modifier in machine_modifiers)
            modifier.OnGrabLogic();
    }

    /// <summary>
    /// Exchanges an ingredient for a finished portion. The cook gives away the ingredient first, to have a free hand.
    /// </summary>
    void Exchange(Player player, MachineSpotData.MachineProductionDTO next)
    {
        var dish = ProduceProduct(Output);
        player.Carry.UngrabProduct(next.Input);
        player.Carry.GrabProduct(dish);
        if (GetRemainingStock() > 1)
        {
            // The ingredient is lost, because the machine can't start a new run while it still holds portions.
            CompleteGrab(dish);
            return;
        }
        SetStock(GetRemainingStock() - 1);
        PlayGrabSound();
        OnGrab();
        foreach (var modifier in machine_modifiers)
            modifier.OnGrabLogic();
        product = next;
        OnNormalPoke(player);
    }

    void RemovePortion(string shown)
    {
        ForcePoke();
        if (carry_on_output)
            carry?.UngrabProduct(shown);
    }

    void Grabbed()
    {
        if (automatic_prod)
            TutorialManager.Current?.CheckCondition("machine_grab");
        PlayGrabSound();
        OnGrab();
    }

    /// <summary>Removes one portion from the machine, without giving it to a cook.</summary>
    public void ForcePoke()
    {
        SetStock(GetRemainingStock() - 1);
        Signal("isPokeDone");
    }

    void FillDisplay(string id)
    {
        if (carry is null)
            return;
        var dish = ProduceProduct(id);
        // This loop always ends, because GrabProduct also returns false for a dish that has no picture.
        while (!carry.IsFull && carry.GrabProduct(dish)) { }
    }

    /// <summary>Called after a portion has been taken.</summary>
    protected virtual void OnGrab() { }
}
