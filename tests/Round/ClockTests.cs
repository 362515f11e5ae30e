using System.Globalization;
using System.Text.RegularExpressions;
using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Tests.Round;

/// <summary>
/// The system clock jumps if the player travels, if the computer has an empty battery, or if the player sets it ahead
/// to get the next chest. Nothing may break, hang or cost money.
/// </summary>
public partial class ClockTests
{
    static readonly double[] jumps =
    [
        5 / 1440.0,
        -5 / 1440.0,
        1,
        -3,
        365,
        -800,
        12 * 365,
        -12 * 365,
        40 * 365,
        -40 * 365,
    ];

    [GeneratedRegex(@"(^|\s)-\d+(?![\d%])")]
    private static partial Regex Negative { get; }

    [Theory]
    [InlineData("2026-05-04T18:00:00Z")]
    [InlineData("2026-12-31T23:59:40Z")]
    public void Clock_jumps_cost_nothing_and_countdowns_go_on_afterwards(string start)
    {
        var saved = SavedInDiner(5);
        saved.Set("0__Coins", 6000);
        using var game = new TestGame(saved, DateTimeOffset.Parse(start, CultureInfo.InvariantCulture));
        game.EnterCafe(StageId.Usa);
        game.Tap("back");
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map again");
        BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, 45);
        BalanceManager.instance.ApplyUnlimited(BalanceManager.UnlimitedRefillId.Ingredients15M, "source_free");
        var beachBar = LevelManager.instance.GetStage(StageId.Brazil)!;
        beachBar.Build();

        foreach (var days in jumps)
        {
            var before = (Owned(CurrencyId.Coins), Owned(CurrencyId.Gems), Owned(CurrencyId.Ingredients));
            game.Calendar.Advance(TimeSpan.FromDays(days));
            game.Play(3);
            Assert.True(
                Owned(CurrencyId.Coins) >= before.Item1
                    && Owned(CurrencyId.Gems) >= before.Item2
                    && Owned(CurrencyId.Ingredients) >= before.Item3
            );
            Assert.DoesNotContain(game.Texts, static text => Negative.IsMatch(text));
        }

        BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, 20);
        game.Play(2); // The refill starts a moment later.
        var chest = RecollectManager.instance.GetRecollect(RecollectId.StageUsa)!;
        chest.ResetTime();
        game.Calendar.Advance(TimeSpan.FromHours(2));
        game.Play(3);
        Assert.Equal(
            (50f, true, StageStatus.Opening),
            (Owned(CurrencyId.Ingredients), chest.CanCollect, beachBar.GetStatus)
        );
        Assert.False(BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)!.IsUnlimitedActive());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Paid_building_time_and_the_vip_pass_are_right_with_a_clock_at_1970()
    {
        using var game = new TestGame(SavedInDiner(5), DateTimeOffset.UnixEpoch);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map");
        var beachBar = LevelManager.instance.GetStage(StageId.Brazil)!;
        beachBar.Build();
        game.Play(2);
        Assert.Equal(StageStatus.Building, beachBar.GetStatus);
        beachBar.Accelerate();
        Assert.Equal((StageStatus.Opening, false), (beachBar.GetStatus, VipPassManager.instance.IsActive));
    }

    /// <summary>On 19 January 2038, the seconds since 1970 no longer fit into an int.</summary>
    [Theory]
    [InlineData("2038-01-18")]
    [InlineData("2038-02-01")]
    public void Whatever_takes_its_time_still_ends_after_January_2038(string start)
    {
        var disk = new Disk();
        var today = DateTimeOffset.Parse($"{start}T18:00:00Z", CultureInfo.InvariantCulture);
        Session(
            disk,
            today,
            static () =>
            {
                LevelManager.instance.GetStage(StageId.Brazil)!.Build();
                BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, 45);
            }
        );
        Session(disk, today.AddDays(2), static () => { });
        Session(
            disk,
            today.AddDays(3),
            static () =>
                Assert.Equal(
                    (StageStatus.Opening, 50f, true),
                    (
                        LevelManager.instance.GetStage(StageId.Brazil)!.GetStatus,
                        Owned(CurrencyId.Ingredients),
                        DailyLoginManager.instance.HasBonus()
                    )
                )
        );
    }

    /// <summary>
    /// In two sessions the clock is wrong, because of an empty battery or a mistyped year. In the second one, it's an
    /// hour earlier. Meanwhile, the player has things that last for some days.
    /// </summary>
    [Theory]
    [InlineData("2000-01-01")]
    [InlineData("2028-05-04")]
    public void Wrong_clock_in_two_sessions_ends_nothing_that_still_lasts(string wrong)
    {
        var disk = new Disk();
        var today = new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);
        var left = "";
        Session(
            disk,
            today,
            () =>
            {
                SaveManager.instance.SetData("%%LAST_SHOW_VIPPASS%%", (int)Clock.Epoch);
                SkillManager.instance.BoostSkills();
                SkillManager.instance.BoostSkills();
                BalanceManager.instance.ApplyUnlimited(BalanceManager.UnlimitedRefillId.Ingredients24H, "source_free");
                MergeGameManager.instance.save_data.ordersComplete = 40;
                MergeGameManager.instance.UnLockElement("bakery", "flour");
                GuideManager.instance.HideGuide(GuideManager.GuideId.MiniGameGeneric);
                GardenGameManager.instance.EnsureSown();
                GardenGameManager.instance.Water(0);
                left = Stall();
            }
        );
        foreach (var hour in new[] { 18, 17 })
            Session(
                disk,
                DateTimeOffset.Parse($"{wrong}T{hour}:00:00Z", CultureInfo.InvariantCulture),
                () =>
                {
                    Assert.NotEqual(left, Stall());
                    BalanceManager.instance.ApplyUnlimited(
                        BalanceManager.UnlimitedRefillId.Ingredients1H,
                        "source_free"
                    );
                }
            );
        Session(
            disk,
            today.AddHours(1),
            () =>
            {
                Assert.Equal(left, Stall());
                Assert.InRange(SkillManager.instance.BoostSkillsTimeLeft(), 46 * 3600, 48 * 3600);
                Assert.InRange(
                    BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)!.UnlimitedTimeLeft(),
                    23 * 3600,
                    30 * 3600
                );
            }
        );
        Session(
            disk,
            today.AddDays(10),
            static () => Assert.InRange(VipPassManager.instance.GetETA(), 19 * 86_400, 21 * 86_400)
        );

        // How far the player has come in the toy box and the garden, and whether the toy box was explained.
        static string Stall() =>
            $"{MergeGameManager.instance.save_data.ordersComplete} orders, "
            + $"flour {MergeGameManager.instance.LevelElement("bakery", "flour", 0)}, "
            + $"{GardenGameManager.instance.save_data.table_saveData.Count(static box => box.isOpen)} garden boxes, "
            + $"explained: {GuideManager.instance.IsVisto(GuideManager.GuideId.MiniGameGeneric)}";
    }

    [Fact]
    public void Times_saved_by_a_wrong_clock_are_over_a_day_after_it_was_corrected()
    {
        var disk = new Disk();
        var today = new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);
        // This player took the last daily prize at the latest time that a clock can show.
        Session(
            disk,
            today.AddYears(1),
            static () =>
                BalanceManager.instance.ApplyUnlimited(BalanceManager.UnlimitedRefillId.Ingredients1H, "source_free")
        );
        Session(disk, today, static () => Assert.False(DailyLoginManager.instance.HasBonus()));
        Session(
            disk,
            today.AddHours(25),
            static () =>
            {
                Assert.True(DailyLoginManager.instance.HasBonus());
                Assert.False(BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)!.IsUnlimitedActive());
            }
        );
    }

    static void Session(Disk disk, DateTimeOffset at, Action action)
    {
        using var game = new TestGame(disk.Written.Count == 0 ? SavedInDiner(5, disk) : new(disk), at);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map");
        game.Play(1.5f);
        action();
        SaveManager.instance.Save(saveCloud: false, "good night");
    }
}
