namespace Kettlorum.Game.PowerUps;

/// <summary>Screenshots for the developers' picture book: the power-ups at work.</summary>
sealed class PowerUpPages : Pages
{
    public PowerUpPages()
    {
        Page("power-drone", static () => Open(), play: static game => Use(game, "deus_ex_machina", 1.2f));
        Page("power-bomb", static () => Open(), play: static game => Use(game, "happy_bomb", 1.05f));
        Page("power-freeze", static () => Open(), play: static game => Use(game, "combo_freeze", 1.5f));
        foreach (var kind in PowerUpTable.Ids)
            Page(
                $"{PowerUpTable.IconOf(kind)}-won",
                static () => Open(day: 12, StageId.Vellmar),
                play: game => Win(game, kind)
            );
        foreach (
            var (name, tap, isOut) in ((string, string?, bool)[])
                [
                    ("brief", null, false),
                    ("choose", "slot-1", false),
                    ("none-left", "slot-0", true),
                    ("locked", "slot-2", false),
                ]
        )
            Page(
                $"power-{name}",
                static () =>
                {
                    TestCafe.StartAtDay(StageId.Vellmar, 12);
                    HudBalanceMesh.instance.Init();
                    Scenes.Load("LevelMap");
                },
                play: game => Pack(game, tap, isOut)
            );
        Page(
            "power-lesson",
            static () => Open(),
            play: static game =>
            {
                GuideManager.instance.TryMarkHelpShown("help_powerup");
                Take(game, "happy_bomb");
                game.Play(48);
            }
        );
        Page("power-fast", static () => Open(), play: static game => Use(game, "fast_forward", 1.5f));
    }

    /// <summary>
    /// Shows the places for power-ups in the briefing before a day in the lighthouse cafe, where power-ups are allowed.
    /// A tap on a place opens the kitchen lift, from which the player chooses a power-up.
    /// </summary>
    static void Pack(TestGame game, string? tap = null, bool isOut = false)
    {
        game.Play(1);
        foreach (var lesson in Enum.GetValues<GuideManager.GuideId>())
            GuideManager.instance.HideGuide(lesson);
        if (isOut)
            PowerUpManager.instance.GetPowerUp("fast_forward")!.SetStock(0);
        PowerUpManager.instance.UnlockSlot(1);
        Scenes.Find<LevelMapWorld>()!.OpenPopupBrief();
        game.PlayUntil(TestGame.Sees<PopupBrief>, what: "the brief");
        game.Play(.5f);
        if (tap is null)
            return;
        game.Tap(tap);
        game.Play(1);
    }

    static void Open(int day = 25, StageId cafe = StageId.Usa)
    {
        TestCafe.StartAtDay(cafe, day);
        HudBalanceMesh.instance.Init();
        Scenes.Load("GameLoader");
    }

    /// <summary>Uses a power-up while there are three guests at the desks, two of whom have ordered.</summary>
    static void Use(TestGame game, string kind, float seconds)
    {
        Take(game, kind);
        game.PlayUntil(
            static () =>
                Scenes.FindAll<CustomerConsumer>().Count(static guest => guest.TakeOrder is { CanTakeOrder: true }) > 2,
            60,
            "three guests"
        );
        foreach (
            var guest in Scenes
                .FindAll<CustomerConsumer>()
                .Where(static guest => guest.TakeOrder is { CanTakeOrder: true })
                .Take(2)
                .ToList()
        )
            guest.TakeOrder!.AutoTakeOrder();
        for (var i = 0; i < 3; i++)
            GenericLogic.instance.ChainCombo(ComboId.AttendCustomer, default);
        game.Play(1);
        ((ManualPowerUp)PowerUpIngameManager.instance!.GetPowerUpLogics(OmniPlayer.Human)[0]!).Activate();
        game.Play(seconds);
    }

    /// <summary>Plays a whole day, and uses the power-up whenever that has an effect.</summary>
    static void Win(TestGame game, string kind)
    {
        Take(game, kind);
        PowerUpManager.instance.GetPowerUp(kind)!.SetStock(9);
        new CafePlayer(game, CookSkill.Excellent).WorkUntil(() =>
        {
            if (
                GenericLogic.instance.IsRunning
                && PowerUpIngameManager.instance?.GetPowerUpLogics(OmniPlayer.Human)[0] is ManualPowerUp power
                && power.CanActivate()
                && power.ShouldActivate()
                && game.CanTap("power-0")
            )
                game.Tap("power-0");
            return TestGame.Sees<PopupDayCompleted>() || TestGame.Sees<PopupDayFailed>();
        });
        game.Play(7);
    }

    static void Take(TestGame game, string kind)
    {
        PowerUpManager.instance.SetSelection(0, kind);
        game.AwaitDay();
        GameModeManager.instance.PowerUpInGameManager.Active = true;
        game.Play(.5f);
    }
}
