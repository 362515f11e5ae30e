namespace Kettlorum.Game.Bot;

/// <summary>Checks what the bot's machines can do at the moment.</summary>
static class AiUtils
{
    /// <summary>Returns true if a machine in this state is empty and can be started.</summary>
    internal static bool IsIdle(string state) => state is "" or MachineStates.Normal or MachineStates.Idle;

    internal static IEnumerable<IMachine> GetMachines(OmniPlayer omniPlayer) =>
        WorldIso.instance.GetMachines().Where(machine => machine is ObjectPoke poke && poke.omni_player == omniPlayer);

    /// <summary>Finds any machine of this kind, no matter which player owns it.</summary>
    internal static IMachine? GetExampleMachineById(string spot) =>
        WorldIso.instance.GetMachines().FirstOrDefault(machine => machine.GetSpotId() == spot);

    /// <summary>The product that a tap on the machine would give this cook, or null if it would give none.</summary>
    internal static string? GetMachineExpectedOutput(IMachine machine, Player cook) =>
        (
            machine switch
            {
                Dispenser => machine.MatchGrabAndServe(cook) ?? machine.MatchProduction(cook),
                { State: MachineStates.Done } => machine.MatchGrabAndServe(cook) ?? machine.Product,
                _ => machine.MatchProduction(cook),
            }
        )?.Output;

    /// <summary>
    /// Returns true if the machine has this product ready. A dispenser always does, although its state never says so.
    /// </summary>
    internal static bool HasReady(IMachine machine, string output) =>
        machine is Dispenser || machine.State == MachineStates.Done && machine.Product?.Output == output;

    /// <summary>Returns true while the machine is a teapot that has been taken from its place.</summary>
    internal static bool IsTeapotAndUnavailable(IMachine machine) => machine is MacTeapotJap { is_show: false };

    /// <summary>
    /// Returns true if all the machine does is hand out one ingredient, or add it to a dish. Such a machine can serve
    /// several operations at the same time: one for each portion that it has left.
    /// </summary>
    internal static bool IsStockOnly(IMachine machine, OmniPlayer omniPlayer)
    {
        if (
            machine
                .Production.Find(static production => production is { Input: "None", is_grab_and_serve: false })
                ?.Output
            is not { } ingredient
        )
            return false;
        foreach (var production in machine.Production)
        {
            if (production.Output == ingredient || !omniPlayer.menu_for_kitchen.Contains(production.Output))
                continue;
            if (
                !(
                    production.is_grab_and_serve
                    && (production.buffet_requirement.Length == 0 || production.buffet_requirement == ingredient)
                )
            )
                return false;
        }
        return true;
    }

    internal static bool IsRestockable(IMachine machine, OmniPlayer omniPlayer) =>
        machine is not (MacTeapotJap or Dispenser) && IsStockOnly(machine, omniPlayer);
}
