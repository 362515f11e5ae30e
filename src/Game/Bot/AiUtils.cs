namespace Kettlorum.Game.Bot;

/// <summary>What a bot sees of its machines.</summary>
static class AiUtils
{
    /// <summary>Empty, and ready for more.</summary>
    internal static bool IsIdle(string state) => state is "" or "normal" or "idle";

    internal static IEnumerable<IMachine> GetMachines(OmniPlayer omniPlayer) =>
        WorldIso.instance.GetMachines().Where(machine => machine is ObjectPoke poke && poke.omni_player == omniPlayer);

    /// <summary>A machine of this kind, whosever it is.</summary>
    internal static IMachine? GetExampleMachineById(string spot) =>
        WorldIso.instance.GetMachines().FirstOrDefault(machine => machine.GetSpotId() == spot);

    /// <summary>What a tap would bring this cook.</summary>
    internal static string? GetMachineExpectedOutput(IMachine machine, Player cook) =>
        (
            machine switch
            {
                Dispenser => machine.MatchGrabAndServe(cook) ?? machine.MatchProduction(cook),
                { State: "done" } => machine.MatchGrabAndServe(cook) ?? machine.Product,
                _ => machine.MatchProduction(cook),
            }
        )?.Output;

    /// <summary>It has this now. What a dispenser has, it has always, though it never says so.</summary>
    internal static bool Has(IMachine machine, string output) =>
        machine is Dispenser || machine.State == "done" && machine.Product?.Output == output;

    /// <summary>The teapot is not on its place just now.</summary>
    internal static bool IsTeapotAndUnavailable(IMachine machine) => machine is MacTeapotJap { is_show: false };

    /// <summary>It hands out one raw thing and does nothing else, so as many can want it as there is left.</summary>
    internal static bool IsStockOnly(IMachine machine, OmniPlayer omniPlayer)
    {
        if (
            machine
                .Production.Find(static production => production is { Input: "None", is_grab_and_serve: false })
                ?.Output
            is not { } raw
        )
            return false;
        foreach (var production in machine.Production)
        {
            if (production.Output == raw || !omniPlayer.menu_for_kitchen.Contains(production.Output))
                continue;
            if (
                !(
                    production.is_grab_and_serve
                    && (production.buffet_requirement.Length == 0 || production.buffet_requirement == raw)
                )
            )
                return false;
        }
        return true;
    }

    internal static bool IsRestockable(IMachine machine, OmniPlayer omniPlayer) =>
        machine is not (MacTeapotJap or Dispenser) && IsStockOnly(machine, omniPlayer);
}
