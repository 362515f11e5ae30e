namespace Kettlorum.Tests;

/// <summary>From the first picture to the map, and from scene to scene.</summary>
public class StartTests
{
    /// <summary>Seconds from each phase to the next one: a frame for each thing it does, and the pause.</summary>
    static readonly (BootPhase Phase, float Seconds)[] road =
    [
        (BootPhase.PreLoadLocalization, .3f), (BootPhase.Localization, .3f), (BootPhase.Authenticate1, .3f), (BootPhase.Authenticate2, .3f),
        (BootPhase.Data, .3f), (BootPhase.Purchasing, .3f), (BootPhase.Resources1, .3f), (BootPhase.Resources2, .3f), (BootPhase.Ads, 3),
        (BootPhase.PostQueue, .3f), (BootPhase.Complete, 1),
    ];

    static bool IsOpen(string scene) => GameManager.instance.CurrentScene == scene && CurtainManager.instance.State == UiCurtain.OPENED;

    [Fact]
    public void A_new_player_is_led_through_eleven_phases_and_the_comic_to_the_map()
    {
        using var game = new TestGame();
        game.Frame();
        Assert.True(game.Sees("LOADING"));
        var phases = new List<(BootPhase Phase, double At)>();
        GameManager.instance.onPhaseChange += phase => phases.Add((phase, Time.Now));
        game.PlayUntil(static () => GameManager.instance.TempScene == "Comic", what: "the comic");
        Assert.Equal(road.Select(static step => step.Phase), phases.Select(static step => step.Phase));
        var ends = phases.Skip(1).Select(static step => step.At).Append(Time.Now);
        foreach (var (step, (phase, at), end) in road.Zip(phases, ends))
            Assert.True(end - at - step.Seconds is > -.02 and < .2, $"{phase} took {end - at:0.00} seconds.");

        game.PlayUntil(static () => IsOpen("Comic"));
        Assert.False(game.CanTap("settings"));
        game.Tap("next");
        game.Play(.6f);
        game.Tap("next");
        game.PlayUntil(static () => IsOpen("StageMap"), what: "the map");
        Assert.True(Sound.IsPlaying("main"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_has_a_cook_goes_straight_to_the_map_and_can_leave_from_there()
    {
        var saved = new Preferences(store: null);
        saved.Set("0_gender", "Female");
        using var game = new TestGame(saved);
        game.PlayUntil(static () => IsOpen("StageMap"));
        Assert.Equal(FPSsmartLimit.instance.Current_FPS, Loop.FramesPerSecond);
        Keys.ReportPress(Key.Escape);
        game.Play(.5f);
        Assert.True(game.CanTap("no"));
        game.Tap("no");
        game.Play(.5f);
        game.Tap("settings");
        game.Play(.5f);
        game.Tap("settings_quit");
        game.Play(.8f);
        game.Tap("yes");
        game.PlayUntil(static () => Window.IsClosing, what: "closed");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Of_two_changes_of_scene_the_last_counts_and_a_pause_stops_neither()
    {
        using var game = new TestGame(begin: static () =>
        {
            Managers.Build();
            foreach (var scene in new[] { "Table", "GameLoader", "Kitchen", "Garden" }) Scenes.Define(scene, static _ => { });
            Scenes.Load("Table");
        });
        game.Frame();
        var loaded = new List<string>();
        GameManager.instance.onLevelIsLoading += loaded.Add;
        TimeManager.instance.Pause();
        GameManager.instance.GotoScene("GameLoader");
        game.Play(.3f);
        GameManager.instance.GotoScene("Kitchen");
        game.Frame();
        Assert.Empty(loaded); // The curtain is still half open.
        game.PlayUntil(static () => IsOpen("Kitchen"));
        Assert.Equal(["Kitchen"], loaded);

        // Nobody sees a scene that only prepares the next one.
        GameManager.instance.GotoScene("GameLoader");
        game.Play(1.5f);
        Assert.Equal(("GameLoader", UiCurtain.CLOSED), (GameManager.instance.CurrentScene, CurtainManager.instance.State));
        GameManager.instance.GotoScene("Garden");
        game.Frame();
        Assert.Equal("Garden", GameManager.instance.CurrentScene);
        game.PlayUntil(static () => IsOpen("Garden"), atMost: .6f);

        GameManager.instance.GotoScene("Cellar");
        Assert.Contains("Cellar", Assert.Single(game.Errors));
        Assert.True(IsOpen("Garden"));
    }

    [Fact]
    public void A_start_that_fails_or_hangs_says_so()
    {
        using var game = new TestGame();
        ((LocalGames)OutsideWorld.Now.Games).Mood = Mood.KeepsSilent;
        game.PlayUntil(static () => ScreenBoot.Current is not null);
        game.PlayUntil(() => game.Sees("isn't answering"), atMost: 60);

        GameManager.instance.NextPhase(success: false, "");
        Assert.True(game.Sees("X_X") && game.Sees("ERROR ON: Authenticate"));
    }
}
