namespace Kettlorum.Game.Day;

/// <summary>
/// Creates the guests who come for the wifi and seats them. Each couch adds a spawn timer, but every guest takes the
/// first free couch.
/// </summary>
public sealed class CinephileSpawnerLogic : GenericObjectSpawnerLogic
{
    const float ShortestSeconds = 9;
    const float LongestSeconds = 16;

    WifiCouchSpot[] wifi_couch_spots = [];

    protected override void Created() => WorldIso.OnStartAfterSpots += StartAfterSpots;

    protected override void Destroyed() => WorldIso.OnStartAfterSpots -= StartAfterSpots;

    void StartAfterSpots()
    {
        wifi_couch_spots = [.. Scenes.FindAll<WifiCouchSpot>()];
        for (var i = 0; i < wifi_couch_spots.Length; i++)
        {
            ObjectSpawner.instance.AddSpawnTimer(spawn_id);
            ObjectSpawner.instance.SetCooldown(spawn_id, i, ShortestSeconds, LongestSeconds);
        }
    }

    public override void Spawn(Template fab, SceneObject? parent)
    {
        // If the first free couch has no wifi, no guest comes, even if other couches have it.
        if (Array.Find(wifi_couch_spots, static couch => couch.IsSitAvailable()) is not { } couch || !couch.CanSit())
            return;
        var guest = SceneObject.Build<CustomerWifi>("surfer", fab, parent);
        guest.Init();
        couch.SitCustomer(guest);
    }
}
