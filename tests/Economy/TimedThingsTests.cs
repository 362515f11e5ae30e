namespace Kettlorum.Tests.Economy;

/// <summary>All that takes its time on the calendar, with players whose clocks do not go as they should.</summary>
public class TimedThingsTests : Evening
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    /// <param name="Name">What it is.</param>
    /// <param name="Seconds">How long it takes.</param>
    /// <param name="Begin">Begins it.</param>
    /// <param name="Left">Seconds left. Those who only know whether it is over say 1.</param>
    public sealed record Timed(string Name, int Seconds, Action Begin, Func<int> Left)
    {
        public override string ToString() => Name;
    }

    static SkillManager Skills => SkillManager.instance;
    static RecollectManager Chests => RecollectManager.instance;
    static BalanceManager Wallet => BalanceManager.instance;
    static EmpowerManager.EmpowerDTO Fries => Products.GetItem("Fries_Usa")!.empower!;

    static LevelManager.StageDTO Cafe(StageId id) => LevelManager.instance.GetStage(id)!;

    public static TheoryData<Timed> All() =>
        [
            new("boosted skills", Day, static () => Skills.BoostSkills(), static () => Skills.BoostSkillsTimeLeft()),
            new(
                "boosted skills, bought twice",
                2 * Day,
                static () =>
                {
                    Skills.BoostSkills();
                    Skills.BoostSkills();
                },
                static () => Skills.BoostSkillsTimeLeft()
            ),
            new(
                "who empties chests",
                Hour,
                static () => Chests.ApplyAutoRecollect(RecollectManager.AutoRecollectId.AutoRecollect1H),
                static () => Chests.AutoCollectTimeLeft()
            ),
            new(
                "chest",
                6000,
                static () => Chests.GetRecollect(RecollectId.StageUsa)!.ResetTime(),
                static () => Chests.GetRecollect(RecollectId.StageUsa)!.GetFullETA()
            ),
            new(
                "supplies",
                600,
                static () => Wallet.SubstractCurrency(CurrencyId.Ingredients, 10),
                static () => RefillManager.instance.GetRefill(CurrencyId.Ingredients)!.GetFullETA()
            ),
            new(
                "free supplies",
                Hour,
                static () => Wallet.ApplyUnlimited(BalanceManager.UnlimitedRefillId.Ingredients1H, ""),
                static () => Wallet.FindCurrency(CurrencyId.Ingredients)!.UnlimitedTimeLeft()
            ),
            new(
                "builders",
                Hour,
                static () => Cafe(StageId.Brazil).Build(),
                static () => Cafe(StageId.Brazil).GetETA()
            ),
            new(
                "painters",
                2 * Hour,
                static () => Cafe(StageId.Usa).Refurbish(),
                static () => Cafe(StageId.Usa).GetRefurbishETA()
            ),
            new(
                "learning",
                1800,
                static () => Skills.PrepareUpgrade("Charisma"),
                static () => Skills.GetItem("Charisma")!.GetETA()
            ),
            new("cooking ahead", 360, static () => Fries.Cook(2), static () => Fries.GetETA()),
            new(
                "offer",
                2 * Day,
                static () => GameConfig.GetVellmarOfferETA(),
                static () => GameConfig.GetVellmarOfferETA()
            ),
            new(
                "pass",
                30 * Day,
                static () => VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch(),
                static () => VipPassManager.instance.IsActive ? 1 : 0
            ),
        ];

    /// <summary>Begins another evening; what was saved is all that is left.</summary>
    static void Open()
    {
        var (kept, world) = (Preferences.Player, OutsideWorld.Now);
        Loop.Reset();
        Preferences.Player = kept;
        OutsideWorld.Now = world;
        Managers.Build();
        Tracking.instance.SetRemoteValue("timed_skill_upgrade", "1");
        StartUp.SignInAndLoad();
        LevelManager.instance.Stage = StageId.Usa;
    }

    [Theory, MemberData(nameof(All), DisableDiscoveryEnumeration = true)]
    public void A_clock_that_is_set_back_takes_nothing_away_and_gives_the_whole_time_once_more_at_most(Timed thing)
    {
        Open();
        thing.Begin();
        Wait(thing.Seconds / 2);
        var before = thing.Left();
        Wait(-365 * Day);
        Assert.InRange(thing.Left(), before, thing.Seconds + 1);
        Wait(thing.Seconds + 2);
        Assert.Equal(0, thing.Left());
    }

    /// <summary>Short evenings: the time in between must count.</summary>
    [Theory, MemberData(nameof(All), DisableDiscoveryEnumeration = true)]
    public void What_was_begun_by_a_clock_that_was_ahead_is_over_in_time_once_it_goes_right(Timed thing)
    {
        Open();
        Wait(365 * Day);
        thing.Begin();
        Wait(0);
        Calendar.Advance(TimeSpan.FromDays(-365));
        Open();
        Wait(0);
        Assert.InRange(thing.Left(), 1, thing.Seconds + 1);
        Calendar.Advance(TimeSpan.FromSeconds(thing.Seconds + 2));
        Open();
        Wait(0);
        Assert.Equal(0, thing.Left());
    }
}
