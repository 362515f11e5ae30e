namespace Kettlorum.Game.Minigames;

/// <summary>
/// Gives the player a small prize every day, and better ones at the end of each week. Missing a day does no harm: the
/// next prize just comes later.
/// </summary>
public sealed class DailyLoginManager : OnePerGame<DailyLoginManager>
{
    /// <summary>The value of <see cref="last_next_check"/> until the player takes the first prize.</summary>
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

    /// <param name="prizes_per_day">The prizes of the seven days.</param>
    public sealed record Week(string id, IReadOnlyList<DayPrize> prizes_per_day);

    /// <param name="id">The kind of prize, such as "COINS".</param>
    /// <param name="value">The amount. For supplies, the number of minutes during which they're free.</param>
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
                : throw new InvalidDataException($"daily.json: unknown kind of prize '{id}'.");

        /// <summary>The amount that the player gets. A VIP pass doubles it.</summary>
        public float finalValue => GameConfigVipPass.HasVipPass() ? value * 2 : value;
    }

    public IReadOnlyList<Week> Prizes { get; private set; } = Content.Table<Week[]>("daily.json");

    /// <summary>One day after the last prize was taken, as a Unix timestamp in local time.</summary>
    readonly Saved<int> last_next_check = new("dailyb_last_next_check", Never);

    /// <summary>
    /// When the next prize expires. Never read, because prizes no longer expire, but saves have always contained this
    /// value.
    /// </summary>
    readonly Saved<int> last_next_miss = new("dailyb_last_next_miss", Never);

    /// <summary>When the last prize was taken, calculated from <see cref="last_next_check"/>.</summary>
    readonly Moment last_prize;

    /// <summary>Which of a week's seven prizes the player took last, from 1 to 7. 0 before the first prize.</summary>
    readonly Saved<int> day_streak = new("dailyb_last_time_ingame", 0);

    /// <summary>Which of the four weeks of prizes the last prize belongs to, from 1 to 4.</summary>
    readonly Saved<int> week_streak = new("dailyb_last_week_ingame", 1);

    public int WeekStreak => week_streak.Value;

    public DailyLoginManager() =>
        last_prize = new(
            () => (last_next_check.Value - DaySeconds - AheadOfUtc, 0),
            (start, _) => last_next_check.Value = start + DaySeconds + AheadOfUtc
        );

    /// <summary>How many seconds local time is ahead of UTC.</summary>
    static int AheadOfUtc => TimeUtils.GetTimerNow() - TimeUtils.GetTimerEpoch();

    /// <summary>
    /// Converts a Unix timestamp to a day number in local time. The next prize is due as soon as this number has
    /// increased. That happens at midnight, and not 24 hours after the last prize.
    /// </summary>
    static int DayOf(int epoch) => (int)(((long)epoch + AheadOfUtc) / DaySeconds);

    /// <summary>The price of one turn of the capsule machine.</summary>
    public static CurrencySTO NormalSpinPrice => SpinPrice(5, cheap: 2);

    /// <summary>The price of buying <see cref="GameConfig.gacha_cound_spin_x"/> turns together.</summary>
    public static CurrencySTO PlusSpinPrice => SpinPrice(20, cheap: 10);

    static CurrencySTO SpinPrice(int gems, int cheap) =>
        new(CurrencyId.Gems, GameConfig.GetTestAB_GachaGame() == "1" ? cheap : gems, TrackingAnalManager.SINK_GACHA);

    /// <summary>Returns true once the player has finished two days, and so knows what coins are for.</summary>
    public bool IsUnlocked() => Unlocks.Capsules.IsOpen;

    public bool HasBonus() => GetBonusState() != BonusState.None;

    public BonusState GetBonusState() =>
        last_next_check.Value == Never ? BonusState.FirstTime
        : DayOf(RealTimer.instance.CurrTime) > DayOf(last_prize.Start) ? BonusState.AddRacha
        : BonusState.None;

    /// <summary>
    /// Opens the popup with the week's prizes. Returns false if today's prize has been taken already.
    /// </summary>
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

    /// <summary>
    /// The day and the week of the next prize. After the last day of the last week, they start again from the first.
    /// </summary>
    (int Day, int Week) Next =>
        last_next_check.Value == Never ? (1, 1)
        : day_streak.Value < Days ? (day_streak.Value + 1, WeekStreak)
        : (1, WeekStreak < Weeks ? WeekStreak + 1 : 1);

    /// <summary>
    /// Records that the player has taken today's prize. The caller must save this together with the prize. If the game
    /// is closed before that, the player can take the prize again.
    /// </summary>
    internal void AddToStreak()
    {
        (day_streak.Value, week_streak.Value) = Next;
        last_prize.SetToNow();
        last_next_miss.Value = TimeUtils.GetTimer(extraDays: 2);
        MissionCount.Login.Add(1);
    }

    /// <summary>Returns the prize of a day. If there's no such week or day, the first one is used.</summary>
    public DayPrize GetDayPrizeData(int week, int day)
    {
        var days = Prizes[week is >= 1 and <= Weeks ? week - 1 : 0].prizes_per_day;
        return days[day is >= 1 and <= Days ? day - 1 : 0];
    }
}
