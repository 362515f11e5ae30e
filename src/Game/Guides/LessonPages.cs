namespace Kettlorum.Game.Guides;

/// <summary>
/// Picture book pages (screenshots for visual checks) of the lessons during a day, at each moment when the player has
/// to do something.
/// </summary>
sealed class LessonPages : Pages
{
    public LessonPages()
    {
        for (var step = 1; step < 7; step++)
            Lesson($"lesson-first-guest-{step}", day: 1, step);
        for (var step = 0; step < 2; step++)
            Lesson($"lesson-rush-hour-{step}", day: 10, step);
        for (var step = 0; step < 5; step++)
            Lesson($"lesson-recipe-{step}", day: 6, step);
        for (var step = 0; step < 2; step++)
            Lesson($"lesson-recipe-brazil-{step}", day: 17, step, StageId.Brazil);
        for (var step = 0; step < 2; step++)
            Lesson($"lesson-recipe-japan-{step}", day: 28, step, StageId.Japan);
        Lesson("lesson-host-above", day: 6, step: 0, StageId.England);
        Page(
            "lesson-may-be-skipped",
            static () => Open(day: 10),
            play: static game =>
            {
                game.AwaitDay();
                game.Play(4);
            }
        );
        Page(
            "lesson-new-machine",
            static () => Open(day: 2),
            play: static game =>
            {
                game.AwaitDay();
                new CafePlayer(game, CookSkill.Beginner).WorkUntil(static () =>
                    TutorialManager.instance.tuto_cont.Find("Fries_Usa") is not null
                );
                game.Play(.3f);
            }
        );
        Page("lesson-prepared-tray", OpenCafe, play: Prepare);
        Page("lesson-helps", OpenCafe, play: Help);
        Page(
            "lesson-help-bin",
            static () => TestCafe.Open(StageId.Indonesia, 2),
            play: static game => Help(game, ("help_trash", "deco-trash"))
        );
        Page(
            "lesson-help-coin",
            static () =>
                TestCafe
                    .Open(StageId.Usa, 2, static () => LevelManager.instance.GetStage()!.Day = 12, guests: true)
                    .GameRun(),
            play: Pay
        );
        Page(
            "lesson-help-router",
            static () =>
                TestCafe
                    .Open(StageId.HW24, 2, static () => LevelManager.instance.GetStage()!.Day = 12, guests: true)
                    .GameRun(),
            play: Disconnect
        );
        foreach (var machine in (ReadOnlySpan<string>)["kimbap", "sausage"])
        {
            var name = machine;
            Page(
                $"lesson-help-{name}",
                static () => TestCafe.Open(StageId.Korea, 2),
                play: game => Help(game, ("help_machine_broken", $"spot-{name}"))
            );
        }
    }

    void Lesson(string name, int day, int step, StageId cafe = StageId.Usa) =>
        Page(
            name,
            () => Open(day, cafe),
            play: game =>
            {
                game.AwaitDay();
                new LessonFollower(game).FollowUntil(() => IsAt(step));
                game.Play(step == 3 && day == 1 ? .4f : 1.2f);
            }
        );

    /// <summary>Opens the diner on a day without a lesson.</summary>
    static void OpenCafe() => TestCafe.Open(StageId.Usa, 2, static () => LevelManager.instance.GetStage()!.Day = 12);

    /// <summary>
    /// Shows the first text of the lesson about dishes that were prepared in advance. The cafe needn't have any.
    /// </summary>
    static void Prepare(TestGame game)
    {
        SceneObject.Build("hud", LevelHud.Build);
        SceneObject.Build("lessons", LevelLessons.Build);
        var manager = TutorialManager.instance;
        manager.SetText("cup_tuto_welcome", []);
        manager.ShowTutoHud();
        game.Play(1);
    }

    static void Help(TestGame game) =>
        Help(
            game,
            ("help_machine_broken", "spot_maccaffe_usa"),
            ("help_trash", "deco-trash"),
            ("help_coin_2", "desk-slot2"),
            ("Hotcakes_Usa", "spot-stove")
        );

    static void Help(TestGame game, params ReadOnlySpan<(string Code, string Place)> helps)
    {
        SceneObject.Build("lessons", LevelLessons.Build);
        game.Frame();
        foreach (var (code, place) in helps)
            if (WorldIso.instance.GetPoke(place) is { } thing)
                TutorialManager.instance.ShowHelp(code, thing.Object.Position + thing.GetCenter(), check_save: false);
        game.Play(.5f);
    }

    /// <summary>Leaves a coin on a desk, between two guests who have ordered.</summary>
    static void Pay(TestGame game)
    {
        for (var i = 0; i < 3; i++)
            ObjectSpawner.instance.GetSpawn(ObjectSpawnerId.Consumer)!.Spawn();
        game.Play(3);
        foreach (var guest in Scenes.FindAll<CustomerConsumer>().ToList())
            guest.TakeOrder!.AutoTakeOrder();
        game.Play(1);
        ((SlotDesk)WorldIso.instance.GetPoke("desk-slot1")!).FulfillOrders();
        game.Play(3);
        Help(game, ("help_coin_1", "desk-slot1"));
    }

    /// <summary>Lets the wifi fail while a guest sits at the desk beside the router.</summary>
    static void Disconnect(TestGame game)
    {
        SceneObject.Build("hud", LevelHud.Build);
        SceneObject.Build("lessons", LevelLessons.Build);
        for (var i = 0; i < 3; i++)
            ObjectSpawner.instance.GetSpawn(ObjectSpawnerId.Consumer)!.Spawn();
        game.Play(4);
        Scenes.FindAll<WifiRouter>().First().Fail();
        game.Play(.7f);
    }

    static bool IsAt(int step) =>
        Scenes.FindAll<TutoElement>().Any(element => element.order == step && element.IsAwake);

    static void Open(int day, StageId cafe = StageId.Usa)
    {
        TestCafe.StartAtDay(cafe, day);
        Scenes.Load("GameLoader");
    }
}
