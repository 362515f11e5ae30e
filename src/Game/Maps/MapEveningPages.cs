namespace Kettlorum.Game.Maps;

/// <summary>
/// Screenshots for the developers' picture book: the map of a player in their first session, and of one with fourteen
/// cafes.
/// </summary>
sealed class MapEveningPages : Pages
{
    static readonly StageId[] openCafes =
    [
        StageId.Usa,
        StageId.Brazil,
        StageId.Mexico,
        StageId.Vegan,
        StageId.Peru,
        StageId.ARG,
        StageId.England,
        StageId.France,
        StageId.ESP,
        StageId.SUIZA,
        StageId.Italy,
        StageId.GER,
        StageId.TURK,
        StageId.Japan,
    ];

    public MapEveningPages()
    {
        foreach (
            var (month, lastCafe) in new[]
            {
                (2, StageId.Peru),
                (5, StageId.France),
                (9, StageId.Japan),
                (12, StageId.ARG),
            }
        )
        {
            Page($"evening-first-{month:00}", () => OpenNewPlayerMap(month), StartSeconds, ClosePopups);
            Page($"evening-far-{month:00}", () => OpenLateMap(month, lastCafe), StartSeconds, ClosePopups);
        }
        Page(
            "evening-far-away",
            static () => OpenLateMap(5, StageId.France),
            StartSeconds,
            static game =>
            {
                ClosePopups(game);
                ScreenStageMap.instance.MapWorld.stage_scroll.GoToWorldImmediately(1);
                game.Play(1.5f);
            }
        );
        Page(
            "evening-last-day",
            static () => OpenNewPlayerMap(5, 31),
            StartSeconds,
            static game =>
            {
                ClosePopups(game);
                Pointer.ReportMove(Scenes.Find("capsules")!.WorldPosition);
                game.Play(1);
            }
        );
        Page(
            "evening-pointer-open",
            static () => OpenLateMap(5, StageId.Peru),
            StartSeconds,
            static game =>
            {
                ClosePopups(game);
                Pointer.ReportMove(
                    ScreenStageMap.instance.MapWorld.stage_scroll.FindRestaurant(StageId.Mexico)!.Object.WorldPosition
                );
                game.Play(1);
            }
        );
        Page(
            "evening-pointer",
            static () => OpenNewPlayerMap(5),
            StartSeconds,
            static game =>
            {
                ClosePopups(game);
                Pointer.ReportMove(
                    ScreenStageMap.instance.MapWorld.stage_scroll.FindRestaurant(StageId.Peru)!.Object.WorldPosition
                );
                game.Play(1);
            }
        );
    }

    static void ClosePopups(TestGame game)
    {
        while (game.CloseUnrequestedPopup())
            game.Play(1.5f);
        Pointer.ReportMove(new(0, 300));
        game.Play(1);
    }

    /// <summary>Opens the map for a player who has won nine days in the first cafe and has no other cafe yet.</summary>
    static void OpenNewPlayerMap(int month, int day = 12) =>
        EventPages.Map(
            month,
            day,
            static saved =>
            {
                saved.Set("0_dayUsa", 10);
                saved.Set("0_starsUsa", "0,3,2,2,3,2,3,3,2,3");
                saved.Set("0__Coins", 2140);
                saved.Set("0__Gems", 12);
                saved.Set("0__last_recollect_StageUsa", TimeUtils.GetTimerEpoch() - 1200);
            }
        );

    static void OpenLateMap(int month, StageId lastCafe) =>
        EventPages.Map(
            month,
            12,
            saved =>
            {
                foreach (var cafe in openCafes)
                {
                    var day =
                        cafe == lastCafe ? 17
                        : cafe == StageId.Usa ? 41
                        : 24 + (int)cafe % 17;
                    saved.Set($"0_day{cafe}", day);
                    saved.Set(
                        $"0_stars{cafe}",
                        "0,"
                            + string.Join(
                                ',',
                                Enumerable.Range(1, day - 1).Select(static wonDay => wonDay % 5 == 0 ? 2 : 3)
                            )
                    );
                    saved.Set($"0_last_unlock{cafe}", -2);
                    saved.Set(
                        $"0__last_recollect_Stage{cafe}",
                        TimeUtils.GetTimerEpoch() - (cafe is StageId.Brazil or StageId.Italy ? 90_000 : 900)
                    );
                }
                saved.Set("0_lastStage", (int)lastCafe);
                saved.Set("0__Coins", 128_450);
                saved.Set("0__Gems", 1240);
            }
        );
}
