namespace Kettlorum.Game.Day;

/// <summary>
/// Creates the guests who order. They come in bursts, in which each guest appears as soon as the previous one has
/// joined a line. The day's configuration sets the size of the bursts and the patience of the guests.
/// </summary>
public sealed class ConsumerSpawnerLogic : GenericObjectSpawnerLogic
{
    /// <summary>
    /// How many guests at the start of a day are angry because of <see cref="ModifierIds.CustomersAngry"/>.
    /// </summary>
    const int AngryGuests = 10;

    public required OmniPlayer omni_player;

    float[] acum_burst = [];
    float[] acum_patience = [];

    /// <summary>How many guests are still to be created from the bursts that have started.</summary>
    int n;

    /// <summary>How many guests have come, which is also the id of the next one.</summary>
    int spawned;

    /// <summary>True until the latest guest has joined a line. Meanwhile no other guest appears.</summary>
    bool halt;

    Template? fab;
    SceneObject? parent;

    protected override void Created()
    {
        var day = omni_player.GetLevelGameplayConfig();
        acum_burst = ToCumulativeOdds(day.burst);
        acum_patience = ToCumulativeOdds(day.patience_levels);
    }

    protected override void Started() => ConsumerCommander.OnCommandConsumer += OnCommandConsumer;

    protected override void Destroyed() => ConsumerCommander.OnCommandConsumer -= OnCommandConsumer;

    /// <summary>
    /// Turns odds into cumulative sums for <see cref="Draw"/>. An entry with odds of 0 gets -1, so that it's never
    /// chosen.
    /// </summary>
    static float[] ToCumulativeOdds(float[] odds)
    {
        var sums = new float[odds.Length];
        var sum = 0f;
        for (var i = 0; i < odds.Length; i++)
        {
            sum += odds[i];
            sums[i] = odds[i] == 0 ? -1 : sum;
        }
        return sums;
    }

    /// <summary>
    /// Draws an entry at random and returns its number, counted from 1. Returns 1 if there are no odds.
    /// </summary>
    static int Draw(float[] sums, Random random)
    {
        var value = (float)random.NextDouble();
        return Math.Max(0, Array.FindIndex(sums, sum => sum >= value)) + 1;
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
        omni_player.HasModifier(ModifierIds.AllAngry)
        || omni_player.HasModifier(ModifierIds.CustomersAngry) && spawned < AngryGuests
            ? 0
            : level;
}
