namespace Kettlorum.Game.Day;

/// <summary>Counts what happens during a day. The values can be read until the next day is prepared.</summary>
public partial class OmniPlayer
{
    /// <summary>Everything that can be counted. Any other name is a bug.</summary>
    static readonly HashSet<string> counted =
    [
        "cust_received", // Guests whose order was taken.
        "cust_attended", // Guests who were served.
        "cust_raged", // Guests who ran out of patience.
        "angry_cust_received", // Like cust_received and cust_attended, but only for guests who came in a bad mood.
        "angry_cust_attended",
        "orders_received", // Dishes that were ordered.
        "orders_attended", // Dishes that were served.
        "pardons", // Dishes that make up for an angry guest when the stars are counted.
        "max_combo",
        // Coins, by what they were paid for.
        "coin_sale",
        "coin_tip",
        "coin_combo",
        "coin_super_recipe", // The extra for dishes that were prepared with spices.
        "coin_take", // The bonus for taking orders quickly.
        "coin_arcade",
        "coin_wifi",
        "coin_bonus", // Tips and combos together.
    ];

    private protected Dictionary<string, int> dict_stats = [];

    public void ClearStats() => dict_stats.Clear();

    public int GetStat(string tag) => dict_stats.GetValueOrDefault(RequireKnown(tag));

    public void SetStat(string tag, int value) => dict_stats[RequireKnown(tag)] = value;

    public void AddToStat(string tag, int add) => SetStat(tag, GetStat(tag) + add);

    static string RequireKnown(string tag) =>
        counted.Contains(tag) ? tag : throw new ArgumentException($"Unknown statistic '{tag}'.", nameof(tag));
}
