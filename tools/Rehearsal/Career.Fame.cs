namespace Kettlorum.Tools;

/// <remarks>
/// Plays the fame road, which follows the last day of a cafe. Each of its days may be tried several times, with
/// different guests.
/// </remarks>
sealed partial class Career
{
    int tries;

    DayReport PlayFameDay(int day)
    {
        using var game = new TestGame(save.Preferences, evening);
        var seed = playerSeed * 1000 + day + 100 * tries++;
        Chance.Seed(seed);
        game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
        var road = RTFLevelManager.instance.GetStage(cafe)!;
        LevelManager.instance.GetStage(cafe)!.Last_Page = 1;
        // The road scrolls to the next unopened chest. With all of them opened, it shows the player's own place.
        foreach (var chest in FameRoads.Chests)
            road.SetPrizeClaimedAtLevel(chest.ReqLevel);
        game.EnterCafe(cafe);
        var button = $"rtf button [{day}]/stop-now";
        game.PlayUntil(() => game.CanTap(button));
        game.Tap(button);
        game.PlayUntil(() => game.CanTap("play"), what: "the orders of the day");
        game.Tap("play");
        game.AwaitDay();
        var shift = new Shift(game, skill, seed);
        shift.Work();

        var player = OmniPlayer.Human;
        var level = road.GetLevel(day)!;
        var missed = Shift.Missed(level);
        return new(
            cafe,
            day,
            skill.Name,
            playerSeed,
            player.GetStat("cust_attended") + player.GetStat("cust_raged"),
            player.GetStat("cust_attended"),
            player.MoneyGame,
            [level.t_coins],
            missed.Length == 0 ? 1 : 0,
            shift.Seconds,
            shift.Idle,
            shift.RealSeconds,
            [.. game.Errors],
            shift.Complaints.Dishes,
            shift.Complaints.Praise,
            [],
            DayReport.DesksOf(player),
            new(
                [.. level.GetRules()],
                missed,
                GenericLogic.instance.GetLogicPlayer(player)!.BestCombo,
                level.t_combo,
                FameRoads.Of(cafe).First(fameDay => fameDay.Level == day).ServableGuests
            )
        );
    }
}
