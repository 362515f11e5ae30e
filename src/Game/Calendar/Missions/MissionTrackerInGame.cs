namespace Kettlorum.Game.Calendar;

/// <summary>
/// Counts what happens in a day or a duel, and tells the missions when the bell has rung: it is as safe as the day's money. Of a day that the player
/// has left, they hear on the map.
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

    /// <summary>Stands in place of stars while no day was played.</summary>
    const int NoDay = -1;

    static readonly PerGame<Counts> counts = new(static () => new());

    public static ref int customer_lost => ref counts.Value.customer_lost;
    public static ref int trash_use => ref counts.Value.trash_use;
    public static ref int super_dish_serve => ref counts.Value.super_dish_serve;
    public static ref int angry_customer_more_half_serve => ref counts.Value.angry_customer_more_half_serve;
    public static ref int powerup_use => ref counts.Value.powerup_use;
    public static ref int best_combo => ref counts.Value.best_combo;
    public static ref bool used_2_hands => ref counts.Value.used_2_hands;

    /// <summary>Stars of this day, and those that it had before; -1 when no day was played.</summary>
    public static ref int stars_got => ref counts.Value.stars_got;

    /// <inheritdoc cref="stars_got"/>
    public static ref int stars_got_before => ref counts.Value.stars_got_before;

    /// <summary>The day was one of the fame road or the truck's. It has no number among a cafe's days.</summary>
    public static ref bool is_road => ref counts.Value.is_road;

    /// <summary>A day begins. Until it is won, it is lost.</summary>
    internal static void BeginDay()
    {
        stars_got = 0;
        is_road = false;
    }

    /// <summary>Whole seconds.</summary>
    public static ref int time_left => ref counts.Value.time_left;

    public static ref bool flag_new_score => ref counts.Value.flag_new_score;
    public static ref bool used_extra_time => ref counts.Value.used_extra_time;

    /// <summary>1 for a duel that was won, -1 for one that was lost.</summary>
    public static ref int is_bm_winner => ref counts.Value.is_bm_winner;

    public static ref int bm_score_advantage => ref counts.Value.bm_score_advantage;
    public static ref bool is_bm_using_tickets => ref counts.Value.is_bm_using_tickets;

    /// <summary>Dishes that were served.</summary>
    public static Dictionary<string, int> recipes => counts.Value.recipes;

    public static void ServeProduct(string productId) => recipes[productId] = recipes.GetValueOrDefault(productId) + 1;

    public static void Reset() => counts.Value = new();

    /// <summary>Portions were cooked ahead, in any cafe but the one that a mission leaves out.</summary>
    public static void ReportPrepareDishExceptSt(string stageId, int stock)
    {
        foreach (var asked in MissionCount.PrepareDishExceptSt.Asked)
            if (asked.GetString("stage") is var exception && exception != stageId)
                MissionCount.PrepareDishExceptSt.Add(stock, exception);
    }
}
