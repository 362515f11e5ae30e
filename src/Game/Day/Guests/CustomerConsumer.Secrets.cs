namespace Kettlorum.Game.Day;

/// <summary>On some days guests forget what they have ordered, and remember it again. The cook has to keep it in mind.</summary>
public sealed partial class CustomerConsumer
{
    const string Rule = DayRules.RecipeHide;

    public delegate void OnSwitch(string id, int targets, bool isHidden);

    /// <summary>A guest forgets his order or remembers it. The targets are one of his dishes by number, or 2 for all.</summary>
    public static event OnSwitch? onSwitch;

    /// <summary>The next change. Null while there is none to come.</summary>
    DelayedCall? inner_timer;

    /// <summary>True at first, so that the first change tells the order.</summary>
    bool isHidden = true;

    /// <summary>The guest is one of those who forget.</summary>
    public bool will_forget;

    /// <summary>What he forgets: one of his dishes by number, or 2 for all.</summary>
    int target_indexes;

    /// <summary>How much patience he had when he was asked.</summary>
    float total_patience;

    string EventID => SecretOf(Slot?.row, omniPlayer);

    /// <summary>What the secrets of a guest go by, in the row of his desk. In a duel there are two such rows.</summary>
    internal static string SecretOf(int? row, OmniPlayer? player) =>
        $"CUSTOMER_{row}_RECIPE_SWITCH{player?.spot_suffix}";

    /// <summary>Whether one of his dishes is meant. What he forgets one by one he remembers all at once.</summary>
    internal static bool IsMeant(int dish, int targets, bool isHidden) => targets == 2 || !isHidden || targets == dish;

    int RandomTarget => order_list.Count == 1 ? 0 : Chance.Shared.Next(3);

    static bool HideChance() => Chance.Shared.Next(2) == 1;

    /// <summary>Seconds from one change to the next.</summary>
    public float GetFixedTime() => Level.SecretSeconds;

    void DecideWhatToForget()
    {
        if (omniPlayer?.HasModifier(Rule) is true)
        {
            will_forget = HideChance();
            target_indexes = RandomTarget;
        }
    }

    void BeginToForget(float patience)
    {
        Slot?.Sub();
        StartTimer();
        total_patience = patience;
    }

    void StartTimer()
    {
        isHidden = !isHidden;
        onSwitch?.Invoke(EventID, isHidden ? target_indexes : -1, isHidden);
        inner_timer = After(GetFixedTime(), StartTimer);
    }

    void StopTimer()
    {
        Slot?.UnSub();
        inner_timer?.Cancel();
        inner_timer = null;
        isHidden = true;
    }

    void RevealEverything() => onSwitch?.Invoke(EventID, 0, false);

    /// <summary>Where the rules are kind, he remembers for good before it is too late.</summary>
    void RememberInTime()
    {
        if (
            inner_timer is null
            || !ModifiersManager.instance.fraction_hide_time
            || complete_order_timeout >= total_patience / 5
        )
            return;
        RevealEverything();
        StopTimer();
    }
}
