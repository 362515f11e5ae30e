namespace Kettlorum.Game.Unused;

/// <summary>
/// Emits particles that each show one ingredient. The emitter's flipbook contains all ingredients, and would go through
/// them as a particle ages. This component stops that by fixing the age of each particle.
/// </summary>
public sealed class ParticleFlipbookControl : Component
{
    /// <summary>
    /// The lifetime of the first particle. Each particle gets a different lifetime, which identifies it.
    /// </summary>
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
        .ToDictionary(static entry => entry.Item, static entry => entry.Index);

    /// <summary>The fixed age of each particle, by its lifetime.</summary>
    readonly Dictionary<int, float> dict_ages = [];

    public required Particles ps;

    /// <summary>The number of images in the emitter's flipbook.</summary>
    public int frames = ingredients.Length;

    /// <summary>Runs after the emitter, because the emitter increases the age of its particles.</summary>
    public override int Order => 10;

    /// <summary>Emits one particle for each name. Unknown names are ignored.</summary>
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
            ref var particle = ref ps.Live[before + i];
            particle.Life = FirstKey + i;
            dict_ages[FirstKey + i] = particle.Age = ((float)pages[i] / frames + .01f) * particle.Life;
        }
    }

    protected override void LateStep()
    {
        foreach (ref var particle in ps.Live)
            if (dict_ages.TryGetValue((int)particle.Life, out var age))
                particle.Age = age;
    }
}
