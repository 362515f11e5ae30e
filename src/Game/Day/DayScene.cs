namespace Kettlorum.Game.Day;

/// <summary>
/// Builds the scene of a working day: the HUD, the players, the floor and everything on it, the guests, the day's
/// logic, the power-ups and the lessons. Start here to see what a level consists of. What differs in a duel or on the
/// truck is in <see cref="DayKind"/>.
/// </summary>
static class DayScene
{
    /// <summary>When this many seconds are left, the clock begins to shake.</summary>
    const float CrisisSeconds = 12;

    /// <summary>Builds all parts of the scene. Their order matters, because each part needs those before it.</summary>
    internal static void Build(SceneObject root)
    {
        UnrequestedPopups.BeginDay();
        SceneObject.Build("hud", LevelHud.Build);
        SceneObject.Build("rules", static rules => rules.Add(new RTFObserver()));
        // Hide the wallet, because the day has its own money bar.
        SceneObject.Build(
            "purse",
            static bars =>
                bars.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Hide })
        );
        SceneObject.Build(
            "seats",
            static seats => seats.Add(new PlayerManager { omni_player1 = DayKind.Today.Players[0] })
        );
        SceneObject.Build("early taps", static taps => taps.Add(new EarlyTaps()));
        SceneObject.Build("floor", LevelFloor.Build);
        SceneObject.Build("guests", LevelGuests.Build);
        // Create the first guest immediately, so that one is already at the door when the cafe opens.
        Array
            .Find(ObjectSpawner.instance.fab_spawns, static spawn => spawn.id == ObjectSpawnerId.Consumer)
            ?.spawn_on_awake = true;
        SceneObject.Build("day", Day);
        SceneObject.Build("pranks", ModifiersInGameManager.Build);
        SceneObject.Build("powers", PowerUpBar.Build);
        SceneObject.Build("lessons", LevelLessons.Build);
    }

    static void Day(SceneObject root)
    {
        var day = DayKind.Today.MakeLogic();
        day.run_conditions = Conditions("curtain", "gift", "fast-level", "ready", "go", "do-it");
        day.trackers =
        [
            new()
            {
                id = "game-time",
                trigger_id = "stop-game-timeout",
                trigger_crisis = CrisisSeconds,
            },
            new() { id = "attend-customers", trigger_id = "stop-game-complete" },
            new() { id = "spawn-customers", trigger_id = "stop-spawn" },
            new() { id = "spawn-cinephilers", trigger_id = "stop-spawn-cinephilers" },
        ];
        day.combos = [new() { id = ComboId.AttendCustomer }];
        day.logicPlayers = [Seat(root.AddChild("seat"), DayKind.Today.Players[0])];
        root.Add(day);
    }

    internal static GenericLogic.GameRunConditionDTO[] Conditions(params string[] ids) =>
        Array.ConvertAll(ids, static id => new GenericLogic.GameRunConditionDTO { id = id });

    internal static GameLogicPlayer Seat(SceneObject seat, OmniPlayer player)
    {
        seat.Add(new Stats(StatId.ComboTime, StatId.ProductPriceExtra));
        seat.Add(new GlobalBuffPlacer());
        return seat.Add(new GameLogicPlayer { omniPlayer = player });
    }
}
