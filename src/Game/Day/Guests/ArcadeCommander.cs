namespace Kettlorum.Game.Day;

/// <summary>Directs the guests who come to play. It sends them to the attractions in turn.</summary>
public sealed class ArcadeCommander : CustomerCommander
{
    const float FirstSeconds = 15;
    const float NextSeconds = 7.5f;

    /// <summary>The commander in the loaded scenes, or null if there is none.</summary>
    public static ArcadeCommander? instance => Scenes.Find<ArcadeCommander>();

    /// <summary>
    /// The attractions of the level, grouped by spot id. Every group gets the same number of guests, who are shared
    /// among the attractions in the group.
    /// </summary>
    readonly ListRefill<ObjectPoke[]> arcades_queue = new();

    /// <summary>True once the first guest has come. From then on, guests come faster.</summary>
    bool second_case_fixed;

    int count_show_arcade;

    protected override void Created()
    {
        GenericLogic.onGameRun += OpenTheGates;
        WorldIso.OnStartAfterSpots += StartAfterSpots;
    }

    protected override void Destroyed()
    {
        GenericLogic.onGameRun -= OpenTheGates;
        WorldIso.OnStartAfterSpots -= StartAfterSpots;
    }

    void StartAfterSpots()
    {
        var attractions = WorldIso.instance.GetPokes().Where(static thing => thing.Get<Servicer>() is not null);
        foreach (var spot in attractions.GroupBy(static thing => thing.Get<ObjectSpot.ObjectSpotChild>()?.spot.Id))
            arcades_queue.Add([.. spot]);
        SetPace(FirstSeconds);
    }

    static void SetPace(float seconds) =>
        ObjectSpawner.instance.SetCooldown(ObjectSpawnerId.Arcader, 0, seconds, seconds);

    public void OpenTheGates()
    {
        if (!ManualSpawn && arcades_queue.Count > 0)
            ObjectSpawner.instance.SetActive(ObjectSpawnerId.Arcader, true);
    }

    /// <summary>Starts to spawn guests again after the player has bought more time.</summary>
    public void ReOpenTheGates()
    {
        if (!ManualSpawn && arcades_queue.Count > 0)
            ObjectSpawner.instance.Resume(ObjectSpawnerId.Arcader);
    }

    protected override void CommandCustomer(Customer c)
    {
        if (arcades_queue.Count == 0)
            return;
        var (round, next) = Math.DivRem(count_show_arcade++, arcades_queue.Count);
        var sameAttractions = arcades_queue.Get(next);
        var attraction = sameAttractions[round % sameAttractions.Length];
        var dock = attraction.docks[0];
        c.Move.BlinkACell(dock.dock, dock.direction, attraction);
        // Most attractions remove the guest at once, because their own picture shows somebody playing.
        if (!c.IsDestroyed)
            ((CustomerArcade)c).DoConsumerIntro();
        if (second_case_fixed)
            return;
        second_case_fixed = true;
        SetPace(NextSeconds);
    }
}
