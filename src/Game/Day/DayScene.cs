namespace Kettlorum.Game.Day;

/// <summary>
/// A working day, put together: the seats, the floor with all that stands on it, the guests, the day itself and its power-ups. Begin here to
/// see who is in a level. What is different in a duel or on the truck, <see cref="DayKind"/> knows.
/// </summary>
static class DayScene
{
    /// <summary>When so many seconds are left, the clock begins to tremble.</summary>
    const float CrisisSeconds = 12;

    /// <summary>Each part finds those before it.</summary>
    internal static void Build(SceneObject root)
    {
        Visitors.BeginDay();
        SceneObject.Build("hud", LevelHud.Build);
        SceneObject.Build("rules", static rules => rules.Add(new RTFObserver()));
        // The day has a money bar of its own.
        SceneObject.Build(
            "purse",
            static purse =>
                purse.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Hide })
        );
        SceneObject.Build(
            "seats",
            static seats => seats.Add(new PlayerManager { omni_player1 = DayKind.Today.Players[0] })
        );
        SceneObject.Build("early taps", static taps => taps.Add(new EarlyTaps()));
        SceneObject.Build("floor", LevelFloor.Build);
        SceneObject.Build("guests", LevelGuests.Build);
        // The first guest stands at the door when it opens.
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
        day.logicPlayers = [Seat(root.Child("seat"), DayKind.Today.Players[0])];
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
