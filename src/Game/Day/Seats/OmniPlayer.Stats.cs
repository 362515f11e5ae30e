namespace Kettlorum.Game.Day;

/// <summary>What is counted during a day. It can be read until the next one is prepared.</summary>
public partial class OmniPlayer
{
    /// <summary>All that there is to count. Any other name is a mistake of ours.</summary>
    static readonly HashSet<string> counted =
    [
        "cust_received", // Guests who came to a desk,
        "cust_attended", // had all they asked for,
        "cust_raged", // or ran out of patience.
        "angry_cust_received", // The same, of those who came in a bad mood.
        "angry_cust_attended",
        "orders_received", // Dishes that were asked for,
        "orders_attended", // and that were brought.
        "pardons", // Angry guests who are forgiven when the stars are counted.
        "max_combo",
        // Coins, by what they were paid for.
        "coin_sale",
        "coin_tip",
        "coin_combo",
        "coin_super_recipe", // Dishes cooked ahead.
        "coin_take", // Orders taken early.
        "coin_arcade",
        "coin_wifi",
        "coin_bonus", // Tips and chains together.
    ];

    private protected Dictionary<string, int> dict_stats = [];

    public void ClearStats() => dict_stats.Clear();

    public int GetStat(string tag) => dict_stats.GetValueOrDefault(Known(tag));

    public void SetStat(string tag, int value) => dict_stats[Known(tag)] = value;

    public void AddToStat(string tag, int add) => SetStat(tag, GetStat(tag) + add);

    static string Known(string tag) =>
        counted.Contains(tag) ? tag : throw new ArgumentException($"No day counts '{tag}'.", nameof(tag));
}
