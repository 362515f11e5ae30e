namespace Kettlorum.Game.Unused;

/// <summary>
/// Particles that each show one ingredient. The emitter's faces are all ingredients in order, which it would leaf through as a particle
/// ages; this keeps each at its own page.
/// </summary>
public sealed class ParticleFlipbookControl : Component
{
    /// <summary>Lives are numbered from here on, so that each particle can be told from the others.</summary>
    const int FirstKey = 1000;

    static readonly string[] ingredients =
    [
        "almonds",
        "avocado",
        "banana",
        "beans",
        "beet",
        "berries",
        "cabbage",
        "caviar",
        "cheese",
        "cherry",
        "chicken",
        "chocolate",
        "coconut",
        "coffee_beans",
        "corn",
        "curry",
        "durian",
        "eggs",
        "fish",
        "flor_de_jamaica",
        "flour",
        "green_tea",
        "ham",
        "kvas",
        "lettuce",
        "mango",
        "mangostan",
        "marshmellows",
        "meat",
        "milk",
        "mushroom",
        "octopus",
        "onions",
        "pandan",
        "papaya",
        "pineapple",
        "pork_meat",
        "potato",
        "pumpkin",
        "red_chili",
        "rice",
        "sausage",
        "shrimp",
        "soda",
        "squid",
        "sugar",
        "tea",
        "tofu",
        "tomato",
        "turkey",
    ];

    static readonly Dictionary<string, int> dict_ingredients_index = ingredients
        .Index()
        .ToDictionary(static one => one.Item, static one => one.Index);

    /// <summary>The age at which each particle stays.</summary>
    readonly Dictionary<int, float> dict_ages = [];

    public required Particles ps;

    /// <summary>Pages of the book.</summary>
    public int frames = ingredients.Length;

    /// <summary>After the emitter, which lets its particles age.</summary>
    public override int Order => 10;

    /// <summary>One particle for each name. What is not known is left out.</summary>
    public void EmitIngredients(IEnumerable<string> names)
    {
        int[] pages =
        [
            .. names.Where(dict_ingredients_index.ContainsKey).Select(static name => dict_ingredients_index[name]),
        ];
        if (pages.Length == 0)
            return;
        var before = ps.Count;
        ps.Emit(pages.Length);
        dict_ages.Clear();
        for (var i = 0; i < pages.Length; i++)
        {
            ref var one = ref ps.Live[before + i];
            one.Life = FirstKey + i;
            dict_ages[FirstKey + i] = one.Age = ((float)pages[i] / frames + .01f) * one.Life;
        }
    }

    protected override void LateStep()
    {
        foreach (ref var one in ps.Live)
            if (dict_ages.TryGetValue((int)one.Life, out var age))
                one.Age = age;
    }
}
