namespace Kettlorum.Game.Online;

/// <summary>Builds a duel like any other day (see <see cref="DayScene"/>), but for two players.</summary>
static class DuelScene
{
    /// <summary>How many seconds before the end of a duel the clock starts to make a sound.</summary>
    const float CrisisSeconds = 10;

    static OmniPlayer Human => DayKind.Today.Players[0];
    static OmniPlayer Rival => DayKind.Today.Players[1];

    /// <summary>
    /// Builds the scene. The order of its parts matters, because some of them look up parts that were built earlier.
    /// </summary>
    internal static void Build(SceneObject root)
    {
        UnrequestedPopups.BeginDay();
        SceneObject.Build("hud", DuelHud.Build);
        SceneObject.Build(
            "purse",
            static bars =>
                bars.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Hide })
        );
        SceneObject.Build(
            "seats",
            static seats => seats.Add(new PlayerManager { omni_player1 = Human, omni_player2 = Rival })
        );
        SceneObject.Build("floor", LevelFloor.BuildForTwo);
        SceneObject.Build("guests", Guests);
        SceneObject.Build("day", Day);
        SceneObject.Build("pranks", ModifiersInGameManager.Build);
        SceneObject.Build("powers", PowerUpBar.Build);
    }

    /// <summary>
    /// Each player has their own guests. Unlike on other days, no additional guests come for the cafe's attractions or
    /// its wifi.
    /// </summary>
    static void Guests(SceneObject root)
    {
        root.Add(
            new CustomerManager { arr_commanders = [LevelGuests.Orders(root, Human), LevelGuests.Orders(root, Rival)] }
        );
        root.Add(
            new ObjectSpawner
            {
                fab_spawns =
                [
                    CreateSpawn(ObjectSpawnerId.Consumer, GuestTemplates.Consumer(Human.consumer_tag_id), Human),
                    CreateSpawn(ObjectSpawnerId.Consumer_P2, RivalsGuest, Rival),
                ],
            }
        );

        ObjectSpawner.SpawnDTO CreateSpawn(ObjectSpawnerId id, Template guest, OmniPlayer player)
        {
            var spawn = LevelGuests.CreateSpawn(
                id,
                guest,
                root.Add(new ConsumerSpawnerLogic { omni_player = player }),
                WorldIso.instance.map_tile,
                timers: 1
            );
            spawn.spawn_on_awake = true;
            return spawn;
        }
    }

    static void RivalsGuest(SceneObject root)
    {
        GuestTemplates.Consumer(Rival.consumer_tag_id)(root);
        SecondSeat.Flip(root, flip_docks: false);
    }

    static void Day(SceneObject root)
    {
        var day = ((Duel)DayKind.Today).MakeDuel();
        day.run_conditions = DayScene.Conditions("curtain", "gift", "fast-level", "ready", "go", "do-it");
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
            new() { id = "attend-customers_p2" },
            new() { id = "spawn-customers_p2", trigger_id = "stop-spawn_p2" },
        ];
        day.combos = [new() { id = ComboId.AttendCustomer }, new() { id = ComboId.AttendCustomer_P2 }];
        day.logicPlayers =
        [
            DayScene.Seat(root.AddChild("seat"), Human),
            DayScene.Seat(root.AddChild("seat_p2"), Rival),
        ];
        root.Add(day);
    }
}
