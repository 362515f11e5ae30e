namespace Kettlorum.Engine;

/// <summary>
/// Which of a drawing's faces to show: a machine that is ready, at level 2, with 3 cups left. Null shows the first there is.
/// </summary>
public readonly record struct Look(string? State = null, int? Level = null, int? Stock = null, string? Dish = null)
{
    /// <summary>Other colours by class: "hair:#8A4B32 shirt:#F0564A".</summary>
    public string Colours
    {
        get => field ?? "";
        // A look that was left out has no colours at all, and must be the same as one without any.
        init => field = value.Length == 0 ? null : value;
    }

    /// <summary>Left on the fire too long: dark, under a wisp of smoke. With a state, only what is seen in that state has burnt.</summary>
    public bool Burnt { get; init; }
}
