namespace Kettlorum.Game.Minigames;

/// <summary>
/// Something small for whoever comes back: a prize a day, better ones at the end of each week. A missed day does no harm, it only comes later.
/// </summary>
public sealed class DailyLoginManager : OnePerGame<DailyLoginManager>
{
    /// <summary>Nobody has ever come back yet.</summary>
    const int Never = -1;

    const int DaySeconds = 86400;
    const int Days = 7;
    const int Weeks = 4;

    public enum BonusState
    {
        None,
        FirstTime,
        MissRacha,
        AddRacha,
    }

    /// <param name="id">Its name.</param>
    /// <param name="prizes_per_day">Seven.</param>
    public sealed record Week(string id, IReadOnlyList<DayPrize> prizes_per_day);

    /// <param name="id">What it is: "COINS", say.</param>
    /// <param name="value">How much. Of supplies, minutes in which they are free.</param>
    public sealed record DayPrize(string id, float value)
    {
        static readonly Dictionary<string, CurrencyId> kinds = new()
        {
            ["COINS"] = CurrencyId.Coins,
            ["GEMS"] = CurrencyId.Gems,
            ["DECOS"] = CurrencyId.TicketsDecos,
            ["PVP TICKETS"] = CurrencyId.Tickets,
            ["SPINS"] = CurrencyId.GachaSpin,
            ["SPICES"] = CurrencyId.Spices,
            ["SUPPLIES"] = CurrencyId.IngredientsUnlimit,
        };

        internal CurrencyId Currency =>
            kinds.TryGetValue(id, out var kind)
                ? kind
                : throw new InvalidDataException($"daily.json: nobody knows what '{id}' is.");

        /// <summary>Twice as much for who has a VIP pass.</summary>
        public float finalValue => GameConfigVipPass.HasVipPass() ? value * 2 : value;
    }

    public IReadOnlyList<Week> Prizes { get; private set; } = Content.Table<Week[]>("daily.json");

    /// <summary>A day after the last prize, by the clock on the player's wall.</summary>
    readonly Saved<int> last_next_check = new("dailyb_last_next_check", Never);

    /// <summary>Nobody misses anything, but saves have always told when he would.</summary>
    readonly Saved<int> last_next_miss = new("dailyb_last_next_miss", Never);

    /// <summary>When the last prize was taken.</summary>
    readonly Moment last_prize;

    /// <summary>Which day of the week was the last, and which week. 0 before the first.</summary>
    readonly Saved<int> day_streak = new("dailyb_last_time_ingame", 0);
    readonly Saved<int> week_streak = new("dailyb_last_week_ingame", 1);

    public int WeekStreak => week_streak.Value;

    public DailyLoginManager() =>
        last_prize = new(
            () => (last_next_check.Value - DaySeconds - AheadOfUtc, 0),
            (start, _) => last_next_check.Value = start + DaySeconds + AheadOfUtc
        );

    /// <summary>How many seconds the clock on the player's wall is ahead of UTC.</summary>
    static int AheadOfUtc => TimeUtils.GetTimerNow() - TimeUtils.GetTimerEpoch();

    /// <summary>
    /// Midnight brings the next prize, by the clock on the player's wall: whoever comes home a little earlier than yesterday has come back, too.
    /// </summary>
    static int DayOf(int epoch) => (int)(((long)epoch + AheadOfUtc) / DaySeconds);

    /// <summary>The price of a turn of the capsule machine, and of five.</summary>
    public static CurrencySTO NormalSpinPrice => SpinPrice(5, cheap: 2);

    /// <inheritdoc cref="NormalSpinPrice"/>
    public static CurrencySTO PlusSpinPrice => SpinPrice(20, cheap: 10);

    static CurrencySTO SpinPrice(int gems, int cheap) =>
        new(CurrencyId.Gems, GameConfig.GetTestAB_GachaGame() == "1" ? cheap : gems, TrackingAnalManager.SINK_GACHA);

    /// <summary>Who has played two days knows what coins are for.</summary>
    public bool IsUnlocked() => Unlocks.Capsules.IsOpen;

    public bool HasBonus() => GetBonusState() != BonusState.None;

    public BonusState GetBonusState() =>
        last_next_check.Value == Never ? BonusState.FirstTime
        : DayOf(RealTimer.instance.CurrTime) > DayOf(last_prize.Start) ? BonusState.AddRacha
        : BonusState.None;

    /// <summary>Shows the week and today's prize. Tells whether there was one.</summary>
    public bool ShowBonus()
    {
        var state = GetBonusState();
        if (state == BonusState.None)
            return false;
        var (day, week) = Next;
        PopupManager.instance.ShowPopup<PopupGachaDailyBonus>(
            PopupId.GachaDailyBonus,
            popup => popup.SetData(state, day, week)
        );
        return true;
    }

    /// <summary>The day and the week of the next prize. After the last day of the last week all begins again.</summary>
    (int Day, int Week) Next =>
        last_next_check.Value == Never ? (1, 1)
        : day_streak.Value < Days ? (day_streak.Value + 1, WeekStreak)
        : (1, WeekStreak < Weeks ? WeekStreak + 1 : 1);

    /// <summary>
    /// The player has his prize, and comes back tomorrow. To be saved together with the prize: until then the day counts as not taken, so that
    /// nothing is lost when the game ends in between.
    /// </summary>
    internal void AddToStreak()
    {
        (day_streak.Value, week_streak.Value) = Next;
        last_prize.Begin();
        last_next_miss.Value = TimeUtils.GetTimer(extraDays: 2);
        MissionCount.Login.Add(1);
    }

    /// <summary>Weeks and days that there are not are the first.</summary>
    public DayPrize GetDayPrizeData(int week, int day)
    {
        var days = Prizes[week is >= 1 and <= Weeks ? week - 1 : 0].prizes_per_day;
        return days[day is >= 1 and <= Days ? day - 1 : 0];
    }
}
