namespace Kettlorum.Game.Online;

/// <summary>
/// Screenshots for the developers' picture book: the fame road's map, a day's goals, and the results.
/// </summary>
sealed class FameRoadPages : Pages
{
    public FameRoadPages()
    {
        Page("fame-road-new", static () => Open(41), seconds: 4);
        Page("fame-road-chest", static () => Open(46), seconds: 4);
        Page("fame-road", static () => Open(46, 44), seconds: 4);
        Page(
            "fame-road-records",
            static () =>
            {
                Open(48, 44);
                var road = RTFLevelManager.instance.GetStage(StageId.Usa)!;
                foreach (var day in (ReadOnlySpan<int>)[45, 46, 47])
                    road.SetScoreAtLevel(day, 400 + day);
                road.SetHighscoreAtLevel(46);
            },
            seconds: 3,
            static game =>
            {
                RTF_SaveSystem.instance.SaveLevel(StageId.Usa, new(47, 1402, 129, RTFLevelButton.OwnLook));
                game.Play(2);
            }
        );
        Page("fame-road-end", static () => Open(51, 44, 48), seconds: 4);
        Page(
            "fame-brief",
            static () => Open(46),
            seconds: 3,
            static game =>
            {
                ScreenLevelMap.instance.MapWorld.SelectRTFLevel(46);
                game.Play(1.5f);
            }
        );
        Page(
            "fame-brief-rule",
            static () => Open(44),
            seconds: 3,
            static game =>
            {
                ScreenLevelMap.instance.MapWorld.SelectRTFLevel(44);
                game.Play(1.5f);
                Scenes.FindAll<RTFTargetIcon>().First().Explain();
                game.Play(1);
            }
        );
        Page(
            "fame-day",
            static () => Cook(46),
            play: static game =>
            {
                game.AwaitDay();
                game.Play(20);
            }
        );
        Page("fame-won", static () => Cook(43), play: static game => End(game, 5000));
        Page("fame-lost", static () => Cook(43), play: static game => End(game, 212));
    }

    /// <param name="opened">The days whose chests the player has opened.</param>
    static void Open(int day, params ReadOnlySpan<int> opened)
    {
        var cafe = TestCafe.StartAtDay(StageId.Usa, day);
        foreach (var chest in opened)
            RTFLevelManager.instance.GetStage(StageId.Usa)!.SetPrizeClaimedAtLevel(chest);
        cafe.Last_Page = 1;
        Scenes.Define(
            "ferry",
            static _ =>
                LoginController.FirstLogin(static _ =>
                    LoginController.FirstAuth(static (_, _) => Scenes.Load("LevelMap"))
                )
        );
        Scenes.Load("ferry");
    }

    static void Cook(int day)
    {
        TestCafe.StartAtDay(StageId.Usa, day);
        HudBalanceMesh.instance.Init();
        ScreenGameLoader.destination = ScreenGameLoader.Destination.RTF;
        Scenes.Load("GameLoader");
    }

    static void End(TestGame game, int money)
    {
        game.AwaitDay();
        game.Play(12);
        RTF_SaveSystem.instance.LoadLevels(StageId.Usa, static _ => { });
        var day = (GameLogic)GenericLogic.instance;
        day.logicPlayers[0].best_combo = money > 1000 ? 9 : 0;
        day.logicPlayers[0].CollectOther(money);
        day.GameStop("timeout");
        game.Play(12);
    }
}
