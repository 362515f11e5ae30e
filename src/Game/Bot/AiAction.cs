namespace Kettlorum.Game.Bot;

/// <summary>One tap of the bot.</summary>
/// <param name="input">What he must hold for it: "None" for an empty hand. At a guest's desk, the dish.</param>
/// <param name="target">What he taps. Null while it is open which of several machines that will be.</param>
public class AiAction(string input, ObjectPoke? target, Parameters? parameters = null)
{
    internal string input = input;
    internal ObjectPoke? targetPoke = target;
    internal readonly Parameters? parameters = parameters;

    internal virtual bool HandsHas(string product) => product == input;

    internal virtual bool NeedsHands => input != "None";
}

/// <summary>A tap on a machine, which makes something of what he holds.</summary>
/// <param name="backup">Would do as well as the input. Empty for nothing.</param>
/// <param name="machineId">The kind of machine.</param>
/// <param name="buffet">What must stand on it before. Empty for nothing.</param>
/// <param name="generated">He comes back for what a machine has made by itself.</param>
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

    /// <summary>Fetches at the same machine what this step has put there.</summary>
    internal AiMachineAction PickUp(ObjectPoke machine) =>
        new("None", backup, machineId, output, buffet, machine, generated: true);
}
