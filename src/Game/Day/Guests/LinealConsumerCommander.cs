using static Kettlorum.Game.Core.ModifierIds;

namespace Kettlorum.Game.Day;

/// <summary>
/// Brings the guests of scripted days in waves. For each guest, content/waves.json lists what they order and which line
/// they join. Each wave comes once all guests of the previous one have gone.
/// </summary>
public sealed class LinealConsumerCommander : ConsumerCommanderModule
{
    /// <summary>Seconds between two guests of a wave: long enough for the first one to join a line.</summary>
    const float NextGuestSeconds = .3f;

    public LinealConsumerDict l_consumer_dict = LinealConsumerDict.Shared;

    ConsumerCommander consumer_comander = null!;

    /// <summary>The number of guests in each wave.</summary>
    List<int> count_costumers = [];

    /// <summary>The index of the current wave.</summary>
    int currentRound;

    /// <summary>How many guests of the current wave have gone.</summary>
    int costumersAttend;

    /// <summary>True once the current wave has started to come in.</summary>
    bool spawned;

    static StageId Cafe => LevelManager.instance.Stage;
    static int Day => DayKind.Today.Day;

    /// <summary>
    /// On scripted days, 0, which is the index of the next order size in the script. On other days, -1 for a random
    /// order size.
    /// </summary>
    public override int OrderSize => is_enable ? 0 : -1;

    public override void Init()
    {
        consumer_comander = Object.GetRequired<ConsumerCommander>();
        is_enable = DayKind.Today is CafeDay && l_consumer_dict.Has_Mod(Cafe, Day);
        if (is_enable)
            count_costumers = l_consumer_dict.GetCostumersByWave(Cafe, Day);
    }

    public override void FillOrderSize()
    {
        if (!is_enable)
            return;
        consumer_comander.order_sizes.Clear();
        consumer_comander.order_sizes.AddRange(l_consumer_dict.GetOrderSize(Cafe, Day));
    }

    public override void StartAfterSpots()
    {
        if (is_enable)
            Set_FixedMenu();
    }

    void Set_FixedMenu()
    {
        consumer_comander.FixedMenu.Clear();
        foreach (var dish in l_consumer_dict.GetFixedMenu(Cafe, Day))
            consumer_comander.FixedMenu.Add(dish);
    }

    public override void OpenTheGates()
    {
        if (!is_enable || TutorialManager.Current is { is_active: true })
            return;
        consumer_comander.ManualSpawn = true;
        consumer_comander.CONSUMER_POS_SPAWN = (int)ConsumerPosition.NONE;
        ChangeRound();
    }

    void ChangeRound()
    {
        if (!spawned)
            StartRoutine(SpawnCostumers());
    }

    IEnumerator<object?> SpawnCostumers()
    {
        spawned = true;
        foreach (var guest in l_consumer_dict.GetConsumers(Cafe, Day, currentRound))
        {
            consumer_comander.CONSUMER_POS_SPAWN = (int)guest.consumerPosSpawn;
            ObjectSpawner.instance.Spawn(ObjectSpawnerId.Consumer);
            yield return Wait.Seconds(NextGuestSeconds);
            consumer_comander.CONSUMER_POS_SPAWN = (int)ConsumerPosition.NONE;
        }
        // After the last wave, guests may come by themselves again, in case the player buys more time.
        if (currentRound + 1 == count_costumers.Count)
            consumer_comander.ManualSpawn = false;
    }

    public override void ByeCustomer()
    {
        if (
            !is_enable
            || ++costumersAttend < count_costumers[currentRound]
            || currentRound + 1 >= count_costumers.Count
        )
            return;
        currentRound = currentRound + 1;
        costumersAttend = 0;
        spawned = false;
        ChangeRound();
    }
}

/// <summary>
/// If the day has one of the harder rules, makes all guests order a single dish after the player has bought more time.
/// </summary>
public sealed class ExtraTimeConsumerCommander : ConsumerCommanderModule
{
    static readonly string[] rules = [EverybodyServed, ComboTarget, RecipeHide, OneHand, BurnedDishes, AllAngry];

    ConsumerCommander consumer_comander = null!;

    public override void Init()
    {
        consumer_comander = Object.GetRequired<ConsumerCommander>();
        TrackerEventManager.OnTrackerEvent += CheckTrackEvent;
    }

    protected override void Destroyed() => TrackerEventManager.OnTrackerEvent -= CheckTrackEvent;

    void CheckTrackEvent(string eventID, string stateID)
    {
        if ((eventID, stateID) != (TrackerEventManager.EXTRA_TIME_ID, TrackerEventManager.UNLOCK_STATE) || !ApplyRule())
            return;
        is_enable = true;
        FillOrderSize();
    }

    static bool ApplyRule() =>
        GameConfig.SceneHasMoreTimeRules()
        && GameConfig.GetSceneMoreTimeRules().Any(static rule => rules.Contains(rule));

    public override void FillOrderSize()
    {
        if (!is_enable)
            return;
        var sizes = consumer_comander.order_sizes;
        for (var i = 0; i < sizes.Count; i++)
            sizes[i] = 1;
    }
}
