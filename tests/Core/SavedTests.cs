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
        garden = new("garden", new()); // Created before the SaveManager exists.
        Managers.Build();
    }

    static void Load() => SaveManager.instance.Load(0);

    public static TheoryData<Func<Func<object>>, string> SavedForms() =>
        new()
        {
            { static () => SaveValue(new("x", 1), -7), "-7" },
            { static () => SaveValue(new("x", 1f), .1f), "0.1" },
            { static () => SaveValue(new("x", "tea"), "coffee, ä"), "coffee, ä" },
            { static () => SaveValue(new("x", false), true), "1" },
            { static () => SaveValue(new("x", StageId.Usa), StageId.Japan), $"{(int)StageId.Japan}" },
            { static () => SaveValue<List<int>>(new("x", [9]), [3, 1, 2]), "3,1,2" },
            { static () => SaveValue<List<bool>>(new("x", []), [true, false]), "1,0" },
            { static () => SaveValue<List<string>>(new("x", ["a"]), []), "" },
        };

    static Func<object> SaveValue<T>(Saved<T> saved, T value)
        where T : notnull
    {
        Load();
        saved.Value = value;
        return () => new Saved<T>("x", saved.Value).Value;
    }

    [Theory, MemberData(nameof(SavedForms), DisableDiscoveryEnumeration = true)]
    public void Value_of_every_type_keeps_its_format_in_the_save_and_can_be_read_back(
        Func<Func<object>> save,
        string savedText
    )
    {
        var read = save();
        var before = read();
        Assert.Equal(savedText, Preferences.Player.Text("0_x"));
        Load();
        Assert.Equal(before, read());
    }

    [Fact]
    public void Changed_record_is_saved_and_a_reset_restores_its_defaults()
    {
        garden.Value.water = 99; // Loading replaces this value.
        Preferences.Player.Set("0_garden", """{"beds":["mint"],"weeds":4}""");
        Load();
        garden.Change(static record => record.beds.Add("basil"));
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
    public void Damaged_record_falls_back_to_its_defaults_and_other_values_still_load(string damage)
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
    public void Null_entries_of_a_saved_list_are_dropped_and_the_rest_is_kept()
    {
        Preferences.Player.Set("0_garden", """{"beds":[null,"mint",null,"sage"]}""");
        Load();
        Assert.Equal(["mint", "sage"], garden.Value.beds);
    }

    [Fact]
    public void Value_written_before_loading_does_not_overwrite_the_saved_one()
    {
        Preferences.Player.Set("0_visits", 12);
        var visits = new Saved<int>("visits", 0) { Value = 1 };
        Load();
        Assert.Equal((12, 12), (visits.Value, Preferences.Player.Integer("0_visits")));
    }
}
