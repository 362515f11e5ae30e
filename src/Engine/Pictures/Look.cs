namespace Kettlorum.Engine;

/// <summary>
/// Which variant of a drawing to show, such as a machine that is ready, at level 2, with 3 cups left. Null shows the
/// first variant.
/// </summary>
public readonly record struct Look(string? State = null, int? Level = null, int? Stock = null, string? Dish = null)
{
    /// <summary>Replacement colours by class, such as "hair:#8A4B32 shirt:#F0564A".</summary>
    public string Colours
    {
        get => field ?? "";
        // Stored as null if empty, so that a look without colours equals default(Look).
        init => field = value.Length == 0 ? null : value;
    }

    /// <summary>
    /// Shows food as burnt: dark, under a wisp of smoke. With a <see cref="State"/>, only what belongs to that state is
    /// burnt, and there is no smoke.
    /// </summary>
    public bool Burnt { get; init; }
}
