namespace Kettlorum.Game.Day;

/// <summary>
/// On some days guests forget their orders now and then. Meanwhile the dishes are hidden, and the player has to
/// remember them.
/// </summary>
public sealed partial class CustomerConsumer
{
    const string Rule = ModifierIds.RecipeHide;

    public delegate void OnSwitch(string id, int targets, bool isHidden);

    /// <summary>
    /// Raised when a guest forgets an order (isHidden is true) or remembers it. The argument targets is the index of
    /// the forgotten dish, or 2 for all dishes. It's ignored when the guest remembers, because then all dishes are
    /// shown.
    /// </summary>
    public static event OnSwitch? onSwitch;

    /// <summary>The scheduled call that hides or shows the order next. Null if there is none.</summary>
    DelayedCall? inner_timer;

    /// <summary>True while the order is hidden. Starts as true, so that the first change shows the order.</summary>
    bool isHidden = true;

    /// <summary>
    /// True if this guest forgets the order now and then. Decided at random when the guest reaches the desk.
    /// </summary>
    public bool will_forget;

    /// <summary>What the guest forgets: the index of one dish, or 2 for all dishes.</summary>
    int target_indexes;

    /// <summary>The full time that the guest waits for the dishes, in seconds.</summary>
    float total_patience;

    string EventID => HiddenOrderId(Slot?.row, omniPlayer);

    /// <summary>
    /// The id that <see cref="onSwitch"/> uses for the guest at a desk. In a duel both players have a desk in the same
    /// row, so the id contains the player's suffix as well.
    /// </summary>
    internal static string HiddenOrderId(int? row, OmniPlayer? player) =>
        $"CUSTOMER_{row}_RECIPE_SWITCH{player?.spot_suffix}";

    /// <summary>
    /// Returns true if a dish must be hidden or shown when <see cref="onSwitch"/> is raised. Guests may forget a single
    /// dish, but they always remember all dishes together.
    /// </summary>
    internal static bool AppliesToDish(int dish, int targets, bool isHidden) =>
        targets == 2 || !isHidden || targets == dish;

    int RandomTarget => order_list.Count == 1 ? 0 : Chance.Shared.Next(3);

    static bool HideChance() => Chance.Shared.Next(2) == 1;

    /// <summary>Seconds between forgetting an order and remembering it.</summary>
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

    /// <summary>
    /// Shows the order for good once less than a fifth of the patience is left, if
    /// <see cref="ModifiersManager.fraction_hide_time"/> is set.
    /// </summary>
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
