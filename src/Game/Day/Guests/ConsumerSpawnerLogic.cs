namespace Kettlorum.Game.Day;

/// <summary>
/// Lets in those who order, in bursts: one after the other, each as soon as the one before has taken his place. The day says how large the
/// bursts are, and how patient the guests.
/// </summary>
public sealed class ConsumerSpawnerLogic : GenericObjectSpawnerLogic
{
    /// <summary>How many angry guests some pranks bring.</summary>
    const int AngryGuests = 10;

    public required OmniPlayer omni_player;

    float[] acum_burst = [];
    float[] acum_patience = [];

    /// <summary>Guests who are still to come, of all bursts so far.</summary>
    int n;

    /// <summary>Guests who have come.</summary>
    int spawned;

    /// <summary>The last guest has not found his place yet.</summary>
    bool halt;

    Template? fab;
    SceneObject? parent;

    protected override void Created()
    {
        var day = omni_player.GetLevelGameplayConfig();
        (acum_burst, acum_patience) = (AddUp(day.burst), AddUp(day.patience_levels));
    }

    protected override void Started() => ConsumerCommander.OnCommandConsumer += OnCommandConsumer;

    protected override void Destroyed() => ConsumerCommander.OnCommandConsumer -= OnCommandConsumer;

    /// <summary>Adds chances up, for a draw. The sum of what has no chance at all is -1: no draw is below that.</summary>
    static float[] AddUp(float[] odds)
    {
        var sum = 0f;
        return Array.ConvertAll(odds, chance => (sum += chance, chance == 0 ? -1 : sum).Item2);
    }

    /// <summary>Counted from 1 on, which is also what there is when the odds say nothing.</summary>
    static int Draw(float[] sums, Random random)
    {
        var r = (float)random.NextDouble();
        return Math.Max(0, Array.FindIndex(sums, sum => sum >= r)) + 1;
    }

    public override void Spawn(Template fab, SceneObject? parent)
    {
        this.fab = fab;
        this.parent = parent;
        n += Draw(acum_burst, omni_player.random_spawn);
        if (!halt)
            SpawnNext();
    }

    void OnCommandConsumer(OmniPlayer player)
    {
        if (player.consumer_tag_id != omni_player.consumer_tag_id)
            return;
        halt = false;
        if (ObjectSpawner.instance.GetSpawn(spawn_id) is { is_closed: false, is_active: true } && n >= 1)
            SpawnNext();
    }

    void SpawnNext()
    {
        n--;
        SpawnConsumer();
        halt = true;
    }

    void SpawnConsumer()
    {
        if (fab is null)
            return;
        var guest = SceneObject.Build<CustomerConsumer>("guest", fab, parent);
        guest.PatienceLevel = ComputeAngryModifier(ComputePatience());
        guest.Init();
        guest.id = spawned++;
        guest.PrepareConsumerIntro();
        omni_player.PlayFx("door-bell");
    }

    int ComputePatience() => Draw(acum_patience, omni_player.random_patience);

    int ComputeAngryModifier(int level) =>
        omni_player.HasModifier(DayRules.AllAngry)
        || omni_player.HasModifier(DayRules.CustomersAngry) && spawned < AngryGuests
            ? 0
            : level;
}
