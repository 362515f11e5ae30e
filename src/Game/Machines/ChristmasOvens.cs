namespace Kettlorum.Game.Machines;

/// <summary>
/// In the Christmas cafe, six dishes share the ovens. A product tip is the sign on a machine with the dish that the
/// cook would get there. An oven may only show it for the dishes that are baked in this oven.
/// </summary>
static class ChristmasOvens
{
    static readonly Dictionary<string, string[]> ovens = new()
    {
        ["data-macoven_xxmas1"] = ["spot-oven0"],
        ["data-macoven_xxmas2"] = ["spot-oven1"],
        ["data-macoven_xxmas3"] = ["spot-oven2"],
        ["data-macoven_xxmas4"] = ["spot-oven3", "spot-oven2"],
        ["data-macoven_xxmas5"] = ["spot-oven4", "spot-oven2"],
        ["data-macoven_xxmas6"] = ["spot-oven5", "spot-oven2"],
    };

    /// <summary>
    /// Returns true if the machine may show product tips for this spot. Returns null if the spot isn't one of the
    /// Christmas ovens.
    /// </summary>
    /// <param name="data">Name of the spot's data object.</param>
    internal static bool? ShowsTips(string? data, string machine) =>
        data is not null && ovens.TryGetValue(data, out var names) ? names.Contains(machine) : null;
}
