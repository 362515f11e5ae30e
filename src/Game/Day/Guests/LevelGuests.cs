namespace Kettlorum.Game.Day;

/// <summary>
/// Builds everything that brings guests into a level and directs them. Start here to see how the classes fit together.
/// </summary>
public static class LevelGuests
{
    /// <summary>
    /// Builds the commanders and the spawner. The floor must exist already, because the guests become its children. No
    /// guests come until the day begins.
    /// </summary>
    public static void Build(SceneObject root)
    {
        var player =
            PlayerManager.instance.omni_player1
            ?? throw new InvalidOperationException("The first seat has no player, so the level can't have guests.");
        var floor = WorldIso.instance.map_tile;
        root.Add(new CustomerManager { arr_commanders = [Orders(root, player), Games(root), Wifi(root)] });
        root.Add(
            new ObjectSpawner
            {
                fab_spawns =
                [
                    CreateSpawn(
                        ObjectSpawnerId.Consumer,
                        GuestTemplates.Consumer(player.consumer_tag_id),
                        root.Add(new ConsumerSpawnerLogic { omni_player = player }),
                        floor,
                        timers: 1
                    ),
                    CreateSpawn(
                        ObjectSpawnerId.Arcader,
                        GuestTemplates.Arcade,
                        root.Add(new ArcadeSpawnerLogic()),
                        floor,
                        timers: 1
                    ),
                    // This spawner starts without timers, because CinephileSpawnerLogic adds one for each couch.
                    CreateSpawn(
                        ObjectSpawnerId.Cinephile,
                        GuestTemplates.Wifi,
                        root.Add(new CinephileSpawnerLogic()),
                        floor,
                        timers: 0
                    ),
                ],
            }
        );
    }

    internal static ConsumerCommander Orders(SceneObject root, OmniPlayer player)
    {
        var commander = root.AddChild("orders");
        var patience = commander.Add(new Stats(StatId.Patience, StatId.PrePatience));
        foreach (var stat in patience.stats)
            stat.base_value *= DayKind.Today.Patience;
        commander.Add(new GlobalBuffPlacer());
        // LinealConsumerCommander comes first, because only the first module decides how many dishes are ordered.
        ConsumerCommanderModule[] modules =
            player == OmniPlayer.Human
                ? [commander.Add(new LinealConsumerCommander()), commander.Add(new ExtraTimeConsumerCommander())]
                : [];
        return commander.Add(
            new ConsumerCommander
            {
                tag_id = player.consumer_tag_id,
                omni_player = player,
                canvas = commander.AddChild("bubbles"),
                modules = modules,
            }
        );
    }

    static ArcadeCommander Games(SceneObject root) =>
        root.AddChild("games").Add(new ArcadeCommander { tag_id = GuestTemplates.ArcadeTag });

    static CinemaCommander Wifi(SceneObject root) =>
        root.AddChild("wifi").Add(new CinemaCommander { tag_id = GuestTemplates.CinemaTag });

    internal static ObjectSpawner.SpawnDTO CreateSpawn(
        ObjectSpawnerId id,
        Template guest,
        GenericObjectSpawnerLogic logic,
        SceneObject parent,
        int timers
    ) =>
        new()
        {
            id = id,
            fab_spawn = guest,
            spawner_logic = logic,
            spawn_parent = parent,
            is_active = false,
            spawn_timers = [.. Enumerable.Range(0, timers).Select(static _ => new ObjectSpawner.SpawnTimerDTO())],
        };
}
