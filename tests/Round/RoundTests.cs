using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Tests.Round;

/// <summary>Plays the game only by pressing its buttons, from the first start to the player's second cafe.</summary>
public class RoundTests
{
    readonly Disk disk = new();
    DateTimeOffset now = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

    TestGame StartSession(int days)
    {
        now += TimeSpan.FromDays(days) + TimeSpan.FromHours(1);
        return new(new(disk), now);
    }

    static void Press(TestGame game, string button, float atMost = 30)
    {
        game.PlayUntil(() => game.CanTap(button), atMost, $"able to press '{button}'");
        game.Tap(button);
    }

    /// <summary>Quits the game through its settings, and checks that there were no errors.</summary>
    static void Quit(TestGame game)
    {
        Press(game, "settings");
        Press(game, "settings_quit");
        Press(game, "yes");
        game.PlayUntil(static () => Window.IsClosing);
        Assert.Empty(game.Errors);
    }

    static void WinDay(TestGame game)
    {
        new ReturningPlayer(game, CookSkill.Good).PlayUntil(static () => Sees<PopupDayCompleted>());
        Press(game, "next");
        game.PlayUntil(static () => IsIn("LevelMap"));
    }

    [Fact]
    public void New_player_gets_from_the_first_start_to_a_day_in_the_second_cafe()
    {
        using (var game = StartSession(days: 0))
        {
            game.PlayUntil(static () => IsIn("Comic"));
            Press(game, "next");
            game.Play(1);
            Press(game, "next");
            game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
            Press(game, "Usa"); // The first guest is already there.
            WinDay(game);

            Press(game, "upgrade");
            Press(game, "panel/close");
            game.PlayUntil(() => game.CanTap("play"), what: "the next day's brief");
            game.BeginDay();
            AssertCoffeeIsFasterThanYesterday(game);
            WinDay(game);
            // After a day, a guide leads to the wardrobe, where the first capsule is free.
            foreach (var button in new[] { "hole 0", "hole 1", "claim", "ways/close" })
                Press(game, button);
            Assert.Empty(game.Errors);
        }

        using (var game = StartSession(days: 1))
        {
            Press(game, "leave"); // Declines the offer of a larger chest.
            Press(game, "daily prize");
            Press(game, "claim");
            game.Play(2);
            var coins = Owned(CurrencyId.Coins);
            Press(game, "Usa/signs/sign/chest");
            Assert.Equal(coins + 100, Owned(CurrencyId.Coins));
            game.Play(3);
            Quit(game);
        }

        SkipWeeks();
        using (var game = StartSession(days: 1))
        {
            Press(game, "Brazil/signs/sign/buy"); // The guide's hand points at it.
            Press(game, "yes");
            game.PlayUntil(
                static () => LevelManager.instance.GetStage(StageId.Brazil)!.GetStatus == StageStatus.Building,
                what: "the builders"
            );
            Press(game, "Usa/signs/sign/enter");
            // A guide leads to the cupboard.
            new ReturningPlayer(game, CookSkill.Good).PlayUntil(() => game.CanTap("free-upgrade-free"));
            game.Tap("free-upgrade-free");
            Press(game, "panel/close");
            Press(game, "back");
            // A guide about larger chests comes first.
            new ReturningPlayer(game, CookSkill.Good).PlayUntil(() => game.CanTap("settings"));
            Quit(game);
        }

        using (var game = StartSession(days: 1))
        {
            Press(game, "close"); // The welcome of the season, which then shows its cafe.
            Press(game, "back-left");
            Press(game, "Brazil/signs/sign/open");
            game.Play(4); // Fireworks.
            Press(game, "Brazil/signs/sign/enter");
            game.PlayUntil(static () => IsIn("LevelMap"), what: "in the second cafe");
            // A guide may first suggest decorating the cafe.
            new ReturningPlayer(game, CookSkill.Good).PlayUntil(() => game.CanTap("level_button [1]/day-done"));
            Press(game, "level_button [1]/day-done");
            game.PlayUntil(() => game.CanTap("play"), what: "a day's brief");
            game.BeginDay();
            Assert.Empty(game.Errors);
        }
    }

    static void AssertCoffeeIsFasterThanYesterday(TestGame game)
    {
        var machine = WorldIso
            .instance.GetMachines()
            .OfType<Machine>()
            .Single(static machine => machine.Object.Name == "spot_maccaffe_usa");
        game.TryTap(machine.Object);
        game.PlayUntil(() => machine.SecondsLeft > 0, what: "coffee on its way");
        var secondsYesterday = SpotManager
            .instance.GetItem("MacCoffee_Usa")!
            .fab_data!.GetRequired<MachineSpotData>()
            .production[0]
            .prod_times[1];
        Assert.True(
            machine.SecondsLeft < secondsYesterday * .9f,
            $"{machine.SecondsLeft} seconds in place of {secondsYesterday}."
        );
    }

    /// <summary>Skips some weeks: nineteen days are won, and most of the coins saved.</summary>
    void SkipWeeks()
    {
        var saved = new Preferences(disk);
        saved.Set("0_dayUsa", 20);
        saved.Set("0__Coins", 5100);
        TestGame.VisitStall(saved);
        saved.Save();
    }
}
