namespace Kettlorum.Tests.Economy;

/// <summary>Everything that takes time while the game is closed, for players whose system clock is wrong.</summary>
public class TimedThingsTests : Evening
{
    const int Hour = 3600;
    const int Day = 24 * Hour;

    /// <param name="Seconds">How long the process takes.</param>
    /// <param name="Begin">Starts the process.</param>
    /// <param name="SecondsLeft">Returns the seconds left, or 1 for processes that only know whether they are over.</param>
    public sealed record TimedProcess(string Name, int Seconds, Action Begin, Func<int> SecondsLeft)
    {
        public override string ToString() => Name;
    }

    static SkillManager Skills => SkillManager.instance;
    static RecollectManager Chests => RecollectManager.instance;
    static BalanceManager Wallet => BalanceManager.instance;
    static EmpowerManager.EmpowerDTO Fries => Products.GetItem("Fries_Usa")!.empower!;

    static LevelManager.StageDTO Cafe(StageId id) => LevelManager.instance.GetStage(id)!;

    public static TheoryData<TimedProcess> All() =>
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
    static void Restart()
    {
        var preferences = Preferences.Player;
        var world = ExternalServices.Current;
        Loop.Reset();
        Preferences.Player = preferences;
        ExternalServices.Current = world;
        Managers.Build();
        Tracking.instance.SetRemoteValue("timed_skill_upgrade", "1");
        StartUp.SignInAndLoad();
        LevelManager.instance.Stage = StageId.Usa;
    }

    [Theory, MemberData(nameof(All), DisableDiscoveryEnumeration = true)]
    public void System_clock_set_back_restarts_the_time_at_most_once(TimedProcess process)
    {
        Restart();
        process.Begin();
        Wait(process.Seconds / 2);
        var before = process.SecondsLeft();
        Wait(-365 * Day);
        Assert.InRange(process.SecondsLeft(), before, process.Seconds + 1);
        Wait(process.Seconds + 2);
        Assert.Equal(0, process.SecondsLeft());
    }

    /// <summary>The game is closed in between, and that time must count, too.</summary>
    [Theory, MemberData(nameof(All), DisableDiscoveryEnumeration = true)]
    public void Process_started_while_the_clock_was_ahead_ends_in_time_once_the_clock_is_right(TimedProcess process)
    {
        Restart();
        Wait(365 * Day);
        process.Begin();
        Wait(0);
        Calendar.Advance(TimeSpan.FromDays(-365));
        Restart();
        Wait(0);
        Assert.InRange(process.SecondsLeft(), 1, process.Seconds + 1);
        Calendar.Advance(TimeSpan.FromSeconds(process.Seconds + 2));
        Restart();
        Wait(0);
        Assert.Equal(0, process.SecondsLeft());
    }
}
