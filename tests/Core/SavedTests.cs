namespace Kettlorum.Tests.Core;

public class SavedTests : Stage
{
    sealed class Garden
    {
        public List<string> beds = [];
        public int water = 3;
    }

    readonly Saved<Garden> garden;

    public SavedTests()
    {
        garden = new("garden", new()); // Earlier than the manager that keeps it.
        Managers.Build();
    }

    static void Load() => SaveManager.instance.Load(0);

    public static TheoryData<Func<Func<object>>, string> Forms() =>
        new()
        {
            { static () => Keep(new("x", 1), -7), "-7" },
            { static () => Keep(new("x", 1f), .1f), "0.1" },
            { static () => Keep(new("x", "tea"), "coffee, ä"), "coffee, ä" },
            { static () => Keep(new("x", false), true), "1" },
            { static () => Keep(new("x", StageId.Usa), StageId.Japan), $"{(int)StageId.Japan}" },
            { static () => Keep<List<int>>(new("x", [9]), [3, 1, 2]), "3,1,2" },
            { static () => Keep<List<bool>>(new("x", []), [true, false]), "1,0" },
            { static () => Keep<List<string>>(new("x", ["a"]), []), "" },
        };

    static Func<object> Keep<T>(Saved<T> saved, T value)
        where T : notnull
    {
        Load();
        saved.Value = value;
        return () => new Saved<T>("x", saved.Value).Value;
    }

    [Theory, MemberData(nameof(Forms), DisableDiscoveryEnumeration = true)]
    public void Every_kind_of_value_lies_in_the_save_as_it_always_did_and_comes_back(
        Func<Func<object>> keep,
        string inSave
    )
    {
        var read = keep();
        var before = read();
        Assert.Equal(inSave, Preferences.Player.Text("0_x"));
        Load();
        Assert.Equal(before, read());
    }

    [Fact]
    public void What_is_done_to_a_record_is_kept_and_a_reset_makes_it_new()
    {
        garden.Value.water = 99; // Before the load nobody knows better yet.
        Preferences.Player.Set("0_garden", """{"beds":["mint"],"weeds":4}""");
        Load();
        garden.Change(static here => here.beds.Add("basil"));
        Assert.Equal("""{"beds":["mint","basil"],"water":3}""", Preferences.Player.Text("0_garden"));
        SaveManager.instance.SetDefaultData();
        Assert.Equal((0, 3), (garden.Value.beds.Count, garden.Value.water));
    }

    [Theory]
    [
        InlineData("compost"),
        InlineData(""),
        InlineData("null"),
        InlineData("""{"beds":7}"""),
        InlineData("""{"beds":null}""")
    ]
    public void A_damaged_record_is_new_and_harms_nobody_else(string damage)
    {
        var warnings = new List<string>();
        Preferences.Player.Set("0_garden", damage);
        Preferences.Player.Set("0_shed", 5);
        var shed = new Saved<int>("shed", 0);
        Log.Written += Note;
        Load();
        Assert.Equal((0, 3, 5), (garden.Value.beds.Count, garden.Value.water, shed.Value));
        Log.Written -= Note;
        Assert.Equal(damage.Length > 0, warnings.Exists(static warning => warning.Contains("'garden'")));

        void Note(LogLevel level, string message) => warnings.Add(message);
    }

    [Fact]
    public void What_stood_beside_an_empty_place_in_a_saved_list_is_kept()
    {
        Preferences.Player.Set("0_garden", """{"beds":[null,"mint",null,"sage"]}""");
        Load();
        Assert.Equal(["mint", "sage"], garden.Value.beds);
    }

    [Fact]
    public void Whoever_writes_before_the_load_does_not_harm_what_is_saved()
    {
        Preferences.Player.Set("0_visits", 12);
        var visits = new Saved<int>("visits", 0) { Value = 1 };
        Load();
        Assert.Equal((12, 12), (visits.Value, Preferences.Player.Integer("0_visits")));
    }
}
