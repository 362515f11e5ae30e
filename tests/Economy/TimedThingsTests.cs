namespace Kettlorum.Tests.Economy;

/// <summary>Everything that takes time while the game is closed, for players whose system clock is wrong.</summary>
public class TimedThingsTests : Evening
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    /// <param name="Seconds">How long the process takes.</param>
    /// <param name="Begin">Starts the process.</param>
    /// <param name="Left">Returns the seconds left, or 1 for processes that only know whether they are over.</param>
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

    /// <summary>Closes the game and starts it again. Only what was saved is left.</summary>
    static void Open()
    {
        var kept = Preferences.Player;
        var world = ExternalServices.Current;
        Loop.Reset();
        Preferences.Player = kept;
        ExternalServices.Current = world;
        Managers.Build();
        Tracking.instance.SetRemoteValue("timed_skill_upgrade", "1");
        StartUp.SignInAndLoad();
        LevelManager.instance.Stage = StageId.Usa;
    }

    [Theory, MemberData(nameof(All), DisableDiscoveryEnumeration = true)]
    public void System_clock_set_back_restarts_the_time_at_most_once(Timed thing)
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

    /// <summary>The game is closed in between, and that time must count, too.</summary>
    [Theory, MemberData(nameof(All), DisableDiscoveryEnumeration = true)]
    public void Process_started_while_the_clock_was_ahead_ends_in_time_once_the_clock_is_right(Timed thing)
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
