namespace Kettlorum.Game.Calendar;

/// <summary>
/// Counts what happens during a day or a duel, and reports it to the missions when the day ends. This way, it's saved
/// together with the day's money. If the player leaves a day early, it's reported when they are back on the map.
/// </summary>
public static partial class MissionTrackerInGame
{
    sealed class Counts
    {
        internal int customer_lost;
        internal int trash_use;
        internal int super_dish_serve;
        internal int angry_customer_more_half_serve;
        internal int powerup_use;
        internal int best_combo;
        internal int stars_got = NoDay;
        internal int stars_got_before;
        internal int time_left;
        internal int is_bm_winner;
        internal int bm_score_advantage;
        internal bool used_2_hands;
        internal bool flag_new_score;
        internal bool used_extra_time;
        internal bool is_bm_using_tickets;
        internal bool is_road;
        internal readonly Dictionary<string, int> recipes = [];
    }

    /// <summary>The value of <see cref="stars_got"/> while no day has been played.</summary>
    const int NoDay = -1;

    static readonly PerGame<Counts> counts = new(static () => new());

    public static ref int customer_lost => ref counts.Value.customer_lost;
    public static ref int trash_use => ref counts.Value.trash_use;
    public static ref int super_dish_serve => ref counts.Value.super_dish_serve;
    public static ref int angry_customer_more_half_serve => ref counts.Value.angry_customer_more_half_serve;
    public static ref int powerup_use => ref counts.Value.powerup_use;
    public static ref int best_combo => ref counts.Value.best_combo;
    public static ref bool used_2_hands => ref counts.Value.used_2_hands;

    /// <summary>Stars of this day, or -1 if no day was played.</summary>
    public static ref int stars_got => ref counts.Value.stars_got;

    /// <summary>Stars that the day had before it was played this time.</summary>
    public static ref int stars_got_before => ref counts.Value.stars_got_before;

    /// <summary>
    /// True if the day was on the fame road or a food truck tour. Such days have no number in a cafe.
    /// </summary>
    public static ref bool is_road => ref counts.Value.is_road;

    /// <summary>Called when a day starts. The day counts as lost until it is won.</summary>
    internal static void BeginDay()
    {
        stars_got = 0;
        is_road = false;
    }

    /// <summary>Whole seconds left on the clock at the end of the day.</summary>
    public static ref int time_left => ref counts.Value.time_left;

    public static ref bool flag_new_score => ref counts.Value.flag_new_score;
    public static ref bool used_extra_time => ref counts.Value.used_extra_time;

    /// <summary>1 after a won duel, -1 after a lost one, otherwise 0.</summary>
    public static ref int is_bm_winner => ref counts.Value.is_bm_winner;

    public static ref int bm_score_advantage => ref counts.Value.bm_score_advantage;
    public static ref bool is_bm_using_tickets => ref counts.Value.is_bm_using_tickets;

    /// <summary>How many times each dish was served.</summary>
    public static Dictionary<string, int> recipes => counts.Value.recipes;

    public static void ServeProduct(string productId) => recipes[productId] = recipes.GetValueOrDefault(productId) + 1;

    public static void Reset() => counts.Value = new();

    /// <summary>
    /// Reports portions that were cooked in advance. Each mission that counts them excludes one cafe.
    /// </summary>
    public static void ReportPrepareDishExceptSt(string stageId, int stock)
    {
        foreach (var parameters in MissionCount.PrepareDishExceptSt.Asked)
            if (parameters.GetString("stage") is var exception && exception != stageId)
                MissionCount.PrepareDishExceptSt.Add(stock, exception);
    }
}
