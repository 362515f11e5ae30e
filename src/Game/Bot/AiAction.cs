namespace Kettlorum.Game.Bot;

/// <summary>A single tap that the bot makes.</summary>
/// <param name="input">
/// The product that the cook must hold, or "None" for an empty hand. At a desk, this is the dish to serve.
/// </param>
/// <param name="target">The object to tap. Null until one of several machines of the same kind has been chosen.</param>
public class AiAction(string input, ObjectPoke? target, Parameters? parameters = null)
{
    internal string input = input;
    internal ObjectPoke? targetPoke = target;
    internal readonly Parameters? parameters = parameters;

    internal virtual bool HandsHas(string product) => product == input;

    internal virtual bool NeedsHands => input != "None";
}

/// <summary>A tap on a machine that turns what the cook holds into something else.</summary>
/// <param name="backup">A product that can be used instead of <paramref name="input"/>. Empty if there is none.</param>
/// <param name="machineId">The kind of machine, given as a spot id.</param>
/// <param name="buffet">A product that the machine must already have ready. Empty if it needs none.</param>
/// <param name="generated">If true, this tap collects what the machine has made by itself after an earlier tap.</param>
sealed class AiMachineAction(
    string input,
    string backup,
    string machineId,
    string output,
    string buffet,
    ObjectPoke? target = null,
    bool generated = false
) : AiAction(input, target)
{
    internal readonly string backup = backup;
    internal readonly string machineId = machineId;
    internal readonly string output = output;
    internal readonly string buffet = buffet;
    internal readonly bool generated = generated;

    internal override bool HandsHas(string product) => base.HandsHas(product) || backup.Length > 0 && product == backup;

    internal override bool NeedsHands => base.NeedsHands || backup.Length > 0;

    /// <summary>Returns the tap that later collects this step's output from the machine.</summary>
    internal AiMachineAction PickUp(ObjectPoke machine) =>
        new("None", backup, machineId, output, buffet, machine, generated: true);
}
