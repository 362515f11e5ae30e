namespace Kettlorum.Game.PowerUps;

/// <summary>A drone brings everything that guests at the desks still wait for.</summary>
public sealed class DeusExMachinaPowerUp : ManualPowerUp
{
    List<SlotDesk> desks = [];

    /// <summary>It carries the dishes, so there is no doing without it.</summary>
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

    /// <summary>The places on the tray that still lack something that was ordered.</summary>
    public static List<ProductCarry> GetGhosts(SlotDesk desk) =>
        [.. desk.Tray_carry?.Inventory.Where(static place => place.CanGrab()) ?? []];

    public static void OnAnimationComplete(SlotDesk desk) => desk.FulfillOrders();
}
