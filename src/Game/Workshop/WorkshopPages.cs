/*
 * Registers the workshop's pages, each with a name, an action that opens a scene, a number of
 * seconds and often some input to play. ToolPage opens a single tool directly, whereas the pages
 * that use Begin go through the workshop into the game itself, with a saved player. Input is
 * simulated: Press reports a key and runs one frame, and game.Play lets time pass so that the
 * reaction can be seen. The constructor only adds the pages; their actions are passed on as
 * delegates.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>Picture book pages (screenshots for visual checks) of all tools of the workshop.</summary>
sealed class WorkshopPages : Pages
{
    public WorkshopPages()
    {
        ShowRooms();
        ShowTryOuts();
        ShowTestersWindows();
        ShowTraining();
    }

    void ShowRooms()
    {
        // The workshop's first screen, with no tool loaded after it.
        Page("workshop", Opening.BeginWorkshop, seconds: 1);
        ToolPage("machines", "ToolViewMachines", Tap(.5f, "play"));
        ToolPage(
            "machines-options",
            "ToolViewMachines",
            static game =>
            {
                for (var presses = 0; presses < 2; presses++)
                {
                    game.Tap("play");
                    game.Play(.5f);
                }
                game.Tap("options");
                game.Play(.5f);
            }
        );
        // Closes the catalogue first, whereas the next page shows the same scene without any
        // input.
        ToolPage("characters", "ToolViewCharacters", Tap(1, "catalogue/panel/close"));
        ToolPage("characters-suits", "ToolViewCharacters");
        ToolPage(
            "effects",
            "ToolViewEffects",
            static game =>
            {
                // No time is played between the taps, only after the last one, so the four effects
                // share that second.
                foreach (var set in (string[])["Hearts", "Thunder", "Coins", "Boots"])
                    game.Tap(set);
                game.Play(1);
            }
        );
        ToolPage(
            "floor",
            "ToolViewFloor",
            static game =>
            {
                Press(game, Key.Up);
                Press(game, Key.Up);
            }
        );
        ToolPage("cafes", "ToolViewCafes");
        ToolPage("dishes", "ToolTryPivots");
        ToolPage(
            "clothes",
            "ToolViewClothes",
            static game =>
            {
                game.Tap("gender");
                game.Play(.5f);
                game.Tap("suits/place 1");
                game.Play(.5f);
            }
        );
        ToolPage("dances", "ToolViewClothes", Tap(1, "dance_disco"));
        ToolPage("back", "ToolViewClothes", Tap(.5f, "back", "eye"));
    }

    void ShowTryOuts()
    {
        ToolPage(
            "motions",
            "ToolTryMotions",
            static game =>
            {
                Press(game, Key.Space);
                game.Play(.4f);
            }
        );
        ToolPage(
            "prizes",
            "ToolTryPrizes",
            static game =>
            {
                // Seven prizes are more than the five of a row, so the last two go to the second
                // row. After about 2.1 seconds the first gems, which need 1.55, are done, while
                // the last three, started about .9, .6 and .3 seconds ago, are still flying.
                for (var prizes = 0; prizes < 7; prizes++)
                {
                    Press(game, Key.B);
                    game.Play(.3f);
                }
            }
        );
        ToolPage("outlines", "ToolTryMeshes");
        ToolPage(
            "coffee",
            "ToolTryCoffee",
            static game =>
            {
                // Goes from board 0 to board 1.
                Press(game, Key.Digit2);
                game.Play(.5f);
            }
        );
    }

    void ShowTestersWindows()
    {
        TesterPage("money", 1);
        TesterPage("store", 4);
        Page(
            "workshop-stage-mode",
            Begin,
            WorkshopSeconds,
            static game =>
            {
                // The pointer has to be over the cafe's button before M is pressed, so a frame
                // runs in between. First throws if the stage map has no button for this cafe yet.
                Pointer.ReportMove(
                    Scenes
                        .FindAll<StageButton>()
                        .First(static cafe => cafe.stage_id == StageId.Usa)
                        .Object.WorldPosition
                );
                game.Frame();
                Press(game, Key.M);
                game.Play(.5f);
            }
        );
        Page(
            "workshop-brief",
            Begin,
            WorkshopSeconds,
            static game =>
            {
                // The order counts: open popups go first, then the cafe is entered, and only then
                // is a level selected on its map.
                PopupManager.instance.ForceDestroyPopups();
                game.EnterCafe(StageId.Usa);
                ScreenLevelMap.instance.MapWorld.SelectLevel(12);
                game.Play(1);
            }
        );
    }

    void ShowTraining()
    {
        // The name of the page drops apostrophes and capitals, so "DTO's" becomes
        // "workshop-training-dtos". GotoDemo still gets the lesson as it's written here.
        foreach (var lesson in new[] { "back", "balance-man", "DTO's", "localization", "tweens", "save-load" })
            Page(
                $"workshop-training-{lesson.Replace("'", "").ToLowerInvariant()}",
                Begin,
                WorkshopSeconds,
                game =>
                {
                    NewRecruitDemo.GotoDemo(lesson);
                    game.Play(4);
                }
            );
    }

    /// <summary>
    /// Used by all pages that start with Begin, which have to get through Boot first. Pages of
    /// single tools use 2 seconds.
    /// </summary>
    const float WorkshopSeconds = 14;

    /// <summary>
    /// Sets the saved player before anything is opened. The detour through the workshop is needed
    /// because its first screen builds the testers' helpers, which stay in the game that Boot
    /// starts.
    /// </summary>
    static void Begin()
    {
        Preferences.Player = TestGame.SavedInDiner(20);
        Opening.BeginWorkshop();
        Scenes.Load("Boot");
    }

    /// <summary>Adds a page with one of the testers' popups over the stage map.</summary>
    /// <param name="pressCount">How many times F2 has to be pressed to reach the popup.</param>
    void TesterPage(string page, int pressCount) =>
        Page(
            $"workshop-{page}",
            Begin,
            WorkshopSeconds,
            game =>
            {
                // Each press has a frame of its own, so that the game counts them one by one.
                for (var presses = 0; presses < pressCount; presses++)
                    Press(game, Key.F2);
                game.Play(.5f);
            }
        );

    /// <summary>
    /// The key goes down and up before the same frame, so it counts as pressed once and isn't held
    /// afterwards. Callers add game.Play if the reaction takes time.
    /// </summary>
    static void Press(TestGame game, Key key)
    {
        Keys.ReportPress(key);
        Keys.ReportRelease(key);
        game.Frame();
    }

    /// <summary>
    /// The scene must be one of those in WorkshopScenes.Tools; the page's name is free and gets the
    /// prefix "workshop-". Without play, the tool is shown untouched.
    /// </summary>
    void ToolPage(string page, string scene, Action<TestGame>? play = null) =>
        Page(
            $"workshop-{page}",
            () =>
            {
                Opening.BeginWorkshop();
                Scenes.Load(scene);
            },
            seconds: 2,
            play
        );
}
