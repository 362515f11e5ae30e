namespace Kettlorum.Game.PowerUps;

/// <summary>Sends a drone that brings everything that the guests at the desks are still waiting for.</summary>
public sealed class DeusExMachinaPowerUp : ManualPowerUp
{
    List<SlotDesk> desks = [];

    /// <summary>The drone. Without it the power-up can't work, because it carries the dishes.</summary>
    DeusExMachinaFX? effect;

    public IReadOnlyList<SlotDesk> Desks => desks;

    public override void SetFX(PowerUpFX? fx) => effect = fx as DeusExMachinaFX ?? effect;

    protected override void Started()
    {
        desks = FindDesks();
        effect?.CalculatePath();
    }

    public override bool ShouldActivate() =>
        desks.Exists(static desk => desk.Customer is { CompleteOrderTimeout: > 0, Is_Complete: false, Is_rage: false });

    public override void OnActivated()
    {
        var drone = effect ?? throw new InvalidOperationException($"{this} has no drone.");
        drone.ClearOperations();
        foreach (var desk in desks)
        {
            if (
                desk.Customer is not { Is_Complete: false, Is_rage: false }
                || GetGhosts(desk) is not { Count: > 0 } ghosts
            )
                continue;
            drone.AddOperation(desk, ghosts);
            desk.LockCustomer();
        }
        drone.StartDrone();
    }

    public override void OnDeactivated() { }

    public override void ActivatedUpdate() { }

    /// <summary>Returns the places on the tray whose dishes are still missing.</summary>
    public static List<ProductCarry> GetGhosts(SlotDesk desk) =>
        [.. desk.Tray_carry?.Inventory.Where(static place => place.CanGrab()) ?? []];

    public static void OnAnimationComplete(SlotDesk desk) => desk.FulfillOrders();
}
