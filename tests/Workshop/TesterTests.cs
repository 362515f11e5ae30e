namespace Kettlorum.Tests.Workshop;

public class TesterTests
{
    [Fact]
    public void Tester_can_add_money_export_the_save_and_open_a_cafe_in_a_chosen_mode()
    {
        using var game = new TestGame(TestGame.SavedInDiner(20), begin: Opening.BeginWorkshop);
        game.Play(.5f);
        Scenes.FindAll<DropDown>().Single().Choose((int)SystemLanguage.German);
        game.Tap("ok");
        game.PlayUntil(static () => TestGame.IsIn("StageMap"), 60, "on the map of cafes");
        game.Play(1);
        Assert.Equal(SystemLanguage.German, LocalizationManager.instance.GetSystemLanguage());
        PopupManager.instance.ForceDestroyPopups();
        var before = TestGame.Owned(CurrencyId.Coins);
        Press(game, Key.F2);
        game.Play(.5f);
        game.Tap("ADD");
        Assert.Equal(before + 5, TestGame.Owned(CurrencyId.Coins));
        game.Tap("REMOVE");
        Assert.Equal(before, TestGame.Owned(CurrencyId.Coins));
        Press(game, Key.F2);
        game.Play(.5f);
        game.Tap("Export Data");
        Assert.Contains("dayUsa", StringCompressor.DecompressString(Clipboard.Current.Text));
        for (var i = 0; i < 3; i++)
            Press(game, Key.F2);

        Pointer.ReportMove(
            Scenes.FindAll<StageButton>().First(static cafe => cafe.stage_id == StageId.Usa).Object.WorldPosition
        );
        game.Frame();
        Press(game, Key.M);
        game.Play(.5f);
        Assert.True(game.Sees("Set Open Mode Usa"));
        game.Tap("Local Mode");
        game.PlayUntil(static () => TestGame.IsIn("LevelMap"), 30, "in the cafe");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void All_workshop_lessons_for_new_developers_run_without_errors()
    {
        using var game = new TestGame(TestGame.SavedInDiner(20), begin: Opening.BeginWorkshop);
        game.Play(.5f);
        game.Tap("As a newcomer");
        foreach (
            var lesson in (string[])
                [
                    "balance-man",
                    "DTO's",
                    "effects",
                    "Events",
                    "localization",
                    "logger",
                    "particle-reward",
                    "popups",
                    "save-load",
                    "singleton",
                    "sound",
                    "tweens",
                ]
        )
        {
            game.PlayUntil(static () => TestGame.IsIn(NewRecruitDemo.GetPath("back")), 60, "at the lessons");
            game.Tap(lesson);
            game.PlayUntil(() => TestGame.IsIn(NewRecruitDemo.GetPath(lesson)), 30, lesson);
            game.Play(.3f);
            foreach (
                var button in Scenes
                    .FindAll<Button>()
                    .Where(static button =>
                        button.IsUsable
                        && button.Object.IsBelow(Scenes.Current.Roots[0])
                        && button.Object.Name != "back"
                    )
                    .Select(static button => button.Object.Name)
                    .ToList()
            )
                if (lesson is not "popups" && game.CanTap(button))
                    game.Tap(button);
            game.Play(2.5f);
            game.Tap("back");
        }
        Assert.Empty(game.Errors);
    }

    static void Press(TestGame game, Key key)
    {
        Keys.ReportPress(key);
        Keys.ReportRelease(key);
        game.Frame();
    }
}
