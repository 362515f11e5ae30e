namespace Kettlorum.Tests.Core;

public class SaveTests : Stage
{
    static SaveManager Saves => SaveManager.instance;

    public SaveTests() => Managers.Build();

    /// <summary>Closes the game and starts it again. Only what was saved is left.</summary>
    static void Restart()
    {
        var preferences = Preferences.Player;
        var world = ExternalServices.Current;
        Loop.Reset();
        Preferences.Player = preferences;
        ExternalServices.Current = world;
        Managers.Build();
    }

    [Fact]
    public void Saved_value_of_every_type_survives_a_restart()
    {
        Frame();
        Register();
        Saves.Load(0);
        Saves.SetData("text", "coffee, ä");
        Saves.SetData("real", .1f);
        Saves.SetData("whole", -7);
        Saves.SetData("flag", true);
        Saves.SetData("wholes", [3, 1, 2]);
        Saves.SetData("flags", [true, false]);
        Saves.SetData("texts", ["a", "", "c"]);
        Assert.Equal("coffee, ä", Preferences.Player.Text("0_text"));

        Restart();
        Frame();
        Register();
        Saves.Load(0);
        Assert.Equal("coffee, ä", Saves.GetDataString("text"));
        Assert.Equal(.1f, Saves.GetDataFloat("real"));
        Assert.Equal(-7, Saves.GetDataInt("whole"));
        Assert.True(Saves.GetDataBool("flag"));
        Assert.Equal([3, 1, 2], Saves.GetDataListInt("wholes"));
        Assert.Equal([true, false], Saves.GetDataListBool("flags"));
        Assert.Equal(["a", "", "c"], Saves.GetDataListString("texts"));

        static void Register()
        {
            Saves.RegisterData("text", "");
            Saves.RegisterData("real", 0f);
            Saves.RegisterData("whole", 0);
            Saves.RegisterData("flag", false);
            Saves.RegisterData("wholes", Array.Empty<int>());
            Saves.RegisterData("flags", Array.Empty<bool>());
            Saves.RegisterData("texts", Array.Empty<string>());
        }
    }

    [Fact]
    public void Damaged_or_unknown_save_values_are_read_without_errors()
    {
        Preferences.Player.Set("0_list", "1,,x,2");
        Preferences.Player.Set("0_flag", "2");
        Preferences.Player.Set("0_whole", "coffee");
        StartUp.SignInAndLoad();
        Saves.RegisterData("list", "");
        Saves.RegisterData("flag", true);
        Saves.RegisterData("whole", 5);
        Saves.RegisterData("empty", Array.Empty<string>());

        Assert.Equal([1, 0, 0, 2], Saves.GetDataListInt("list"));
        Assert.Equal([true, false, false, true], Saves.GetDataListBool("list"));
        Assert.False(Saves.GetDataBool("flag"));
        Assert.Equal(5, Saves.GetDataInt("whole"));
        Assert.Equal([""], Saves.GetDataListString("empty"));

        Saves.SetData("nobody", 3);
        Assert.False(Preferences.Player.Has("0_nobody"));
        Assert.Equal(
            (0, "", 0f),
            (Saves.GetDataInt("nobody"), Saves.GetDataString("nobody"), Saves.GetDataFloat("nobody"))
        );
        Assert.Empty(Saves.GetDataListString("nobody"));
    }

    [Fact]
    public void Late_registration_finds_the_saved_value_and_the_first_default_counts()
    {
        Preferences.Player.Set("0_late", 12);
        StartUp.SignInAndLoad();
        Saves.RegisterData("late", 1);
        Assert.Equal(12, Saves.GetDataInt("late"));
        Saves.RegisterData("late", 2);
        Saves.SetDefaultData();
        Assert.Equal((1, 1), (Saves.GetDataInt("late"), Preferences.Player.Integer("0_late")));
    }

    [Fact]
    public void Load_callbacks_run_once_per_load_by_priority_even_if_one_throws()
    {
        var calls = new List<string>();
        StartUp.SignIn();
        Saves.RegisterOnLoadData(() => calls.Add("third"), 4);
        Saves.RegisterOnLoadData(() => throw new InvalidOperationException("spilled milk"), 1);
        Saves.RegisterOnLoadData(() => calls.Add("first"), 1);
        Saves.RegisterOnLoadData(() => calls.Add("second"), 1);
        StartUp.Load();
        Assert.Equal(["first", "second", "third"], calls);
        ExpectError("spilled milk");

        calls.Clear();
        Saves.RegisterOnLoadData(() => calls.Add("late"), 0);
        Assert.Empty(calls);
        StartUp.Load();
        Assert.Equal(["late", "first", "second", "third"], calls);
        ExpectError("spilled milk");
    }

    [Theory]
    [InlineData(0, 0, 1), InlineData(0, 3, 10000), InlineData(5, 3, 5)]
    public void Seasons_played_before_they_were_counted_add_a_fixed_sum_once(
        int savedProgress,
        int season,
        int progress
    )
    {
        Preferences.Player.Set("0_old_season_progress", savedProgress);
        Preferences.Player.Set("0_current_season_Xmas", season);
        Saves.RegisterData("current_season_Xmas", 0);
        StartUp.SignInAndLoad();
        Assert.Equal(progress, Saves.GetDataInt("old_season_progress"));
    }

    [Theory]
    [
        InlineData("1.22.10", 12210),
        InlineData("1.22.10a", 12210),
        InlineData("1.22.10ab", 12200),
        InlineData("1.9.4a", 10904)
    ]
    [InlineData("2", 20000), InlineData("", 0), InlineData("x.1", 100)]
    public void Version_names_are_converted_to_numbers_that_can_be_compared(string version, int number) =>
        Assert.Equal(number, SaveManager.NumerizeVersion(version));

    [Theory]
    [InlineData("", "", false), InlineData("Female", "1.9.4a", true), InlineData("Female", "1.20.0", false)]
    public void First_played_version_is_saved_only_once(string gender, string saved, bool isOld)
    {
        Preferences.Player.Set("0_gender", gender);
        if (!isOld)
            Preferences.Player.Set("0_playing_since_version", saved);
        StartUp.SignInAndLoad();
        Assert.Equal(saved.Length > 0 ? saved : Device.Version, Saves.GetDataString("playing_since_version"));
        Assert.True(SaveManager.NumerizeVersion(Device.Version) >= 12210);
    }

    [Fact]
    public void Save_that_failed_on_a_full_disk_is_repeated_once_there_is_room()
    {
        var disk = new FullDisk();
        Preferences.Player = new(disk);
        StartUp.SignInAndLoad();
        Saves.SetBestCombo(StageId.Usa, 5);
        Saves.Save(saveCloud: false, "a prize");
        Play(1);
        Assert.Null(disk.Written);
        disk.IsFull = false;
        Play(15);
        Assert.Equal("5", disk.Written?["0_best_combo_Usa"]);
    }

    sealed class FullDisk : IPreferenceStore
    {
        internal bool IsFull = true;
        internal Dictionary<string, string>? Written;

        public IReadOnlyDictionary<string, string> Read() => new Dictionary<string, string>();

        public bool Write(IReadOnlyDictionary<string, string> all)
        {
            if (!IsFull)
                Written = new(all);
            return !IsFull;
        }
    }

    [Fact]
    public void Only_a_better_combo_is_kept()
    {
        StartUp.SignInAndLoad();
        Saves.SetBestCombo(StageId.Usa, 5);
        Saves.SetBestCombo(StageId.Usa, 4);
        Assert.Equal((5, 0), (Saves.GetBestCombo(StageId.Usa), Saves.GetBestCombo(StageId.Japan)));
        Saves.AdsGemsButtonClicked = true;
        Assert.Equal((true, false), (Saves.AdsGemsButtonClicked, Saves.AdsGemsButtonClicked));
    }
}
