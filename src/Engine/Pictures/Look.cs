namespace Kettlorum.Engine;

/// <summary>
/// Selects a variant of a drawing, such as a machine that is ready, at level 2, with 3 cups left. For each property
/// that is null, the drawing stays as it is in its file.
/// </summary>
public readonly record struct Look(string? State = null, int? Level = null, int? Stock = null, string? Dish = null)
{
    /// <summary>Replacement colours by class, such as "hair:#8A4B32 shirt:#F0564A".</summary>
    public string Colours
    {
        get => field ?? "";
        // An empty string is stored as null, so that a look without colours equals default(Look).
        init => field = value.Length == 0 ? null : value;
    }

    /// <summary>
    /// True if food looks burnt: dark, and with smoke above it. If <see cref="State"/> is set, only the elements of
    /// that state are burnt, and there's no smoke.
    /// </summary>
    public bool Burnt { get; init; }
}
