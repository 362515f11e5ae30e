namespace Kettlorum.Game.Machines;

/// <summary>A cook stands at the machine and uses it.</summary>
public partial class Machine
{
    /// <summary>Whoever comes this shortly before the end waits for it.</summary>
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
            player.GoWithout(this, Output);
        player.CompleteAction(UseSeconds);
    }

    /// <summary>Whether the cook must stay, and how long the machine still works.</summary>
    (bool MacLock, float MacProdDT) Use(Player player)
    {
        var macLock = false;
        var left = 0f;
        if (IsFree)
            macLock = TryStart(player) && !automatic_prod;
        else if (state == "production")
            macLock = Await(player, left = SecondsLeft);
        else if (state == "done")
            OnDonePoke(player);
        HideSingleHelp();
        return (macLock, left);
    }

    /// <summary>The cook has come while it works. Tells whether he stays until it is done.</summary>
    private protected virtual bool Await(Player player, float secondsLeft)
    {
        if (secondsLeft >= WorthWaitingSeconds)
        {
            TellNotYet(player, secondsLeft);
            return false;
        }
        player_queue.Enqueue(new(player, ignore_poke: false));
        return true;
    }

    bool IsFree => state is "" or "normal" or "idle";

    bool TryStart(Player player)
    {
        if (
            is_broken
            || MatchProduction(player) is not { } found
            || found.Input != "None" && player.Carry.UngrabProduct(found.Input).Id == "None"
        )
        {
            player.WrongAction();
            return false;
        }
        Owner.OnUngrabProduct(found.Input, this);
        product = found;
        Begin(player);
        if (!automatic_prod)
            player_queue.Enqueue(new(player, ignore_poke: true));
        return true;
    }

    /// <summary>The cook has brought what it needs.</summary>
    private protected virtual void Begin(Player player) => OnNormalPoke(player);

    /// <summary>A run begins. Without a cook, the machine has started it.</summary>
    protected virtual void OnNormalPoke(Player? player)
    {
        Signal("isPoke");
        if (carry_on_input && product is { Input: not "None" })
            FillDisplay(product.Input);
    }

    /// <summary>A cook wants what the machine has made: added to his dish, as it is, or in exchange for what he brings.</summary>
    protected virtual void OnDonePoke(Player player)
    {
        var canGrab = Owner.GetProduct(Output) is not { cant_grab: true };
        if (MatchGrabAndServe(player) is { } serving)
            AddTo(player, serving);
        else if (canGrab && ProduceProduct(Output) is var dish && player.Carry.GrabProduct(dish))
            Give(dish);
        else if (canGrab && NextFor(player) is { } next)
            Exchange(player, next);
        else
            player.WrongAction();
    }

    /// <summary>
    /// The run for which a cook leaves what he brings, since no hand is free for the dish: with one hand, when he takes the last portion, and on
    /// days without a bin, when else he could never let go of it. Null when he has nothing for it.
    /// </summary>
    MachineSpotData.MachineProductionDTO? NextFor(Player player) =>
        player.Carry.IsFull
        && (player.Carry.SingleCarry && GetRemainingStock() == 1 || Owner.HasModifier(DayRules.Trashless))
        && MatchProduction(player) is { Input: not "None" } next
            ? next
            : null;

    void AddTo(Player player, MachineSpotData.MachineProductionDTO serving)
    {
        player.Carry.UngrabProduct(serving.Input);
        Owner.OnUngrabProduct(serving.Input, this);
        player.Carry.GrabProduct(ProduceProduct(serving.Output));
        Owner.OnGrabProduct(serving.Output, this);
        TakeOne(shown: Production[0].Output);
        Grabbed();
    }

    void Give(ProductCarry.ProductCarryDTO dish)
    {
        Owner.OnGrabProduct(dish.Id, this);
        TakeOne(shown: Output);
        Grabbed();
        foreach (var rule in machine_modifiers)
            rule.OnGrabLogic();
    }

    /// <summary>He cannot take the dish before he has put down what he brings.</summary>
    void Exchange(Player player, MachineSpotData.MachineProductionDTO next)
    {
        var dish = ProduceProduct(Output);
        player.Carry.UngrabProduct(next.Input);
        player.Carry.GrabProduct(dish);
        if (GetRemainingStock() > 1)
        {
            // What he leaves goes in with the portions that stay.
            Give(dish);
            return;
        }
        SetStock(GetRemainingStock() - 1);
        PlayGrabSound();
        OnGrab();
        foreach (var rule in machine_modifiers)
            rule.OnGrabLogic();
        product = next;
        OnNormalPoke(player);
    }

    void TakeOne(string shown)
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

    /// <summary>One portion goes.</summary>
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
        // A dish without a look fills nothing.
        while (!carry.IsFull && carry.GrabProduct(dish)) { }
    }

    /// <summary>A portion was taken.</summary>
    protected virtual void OnGrab() { }
}
