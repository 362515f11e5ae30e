using static Kettlorum.Game.Day.ScreenGameLoader;
using static Kettlorum.Tests.DinerDay;

namespace Kettlorum.Tests.Day;

/// <summary>Money that guests still owe when the day ends.</summary>
public class ClosingTests
{
    public enum Due
    {
        Served,
        CoinOnDesk,
        CoinInTheAir,
        OnACouch,
    }

    static GameLogicPlayer Seat => Today.logicPlayers[0];
    static IEnumerable<SlotDesk> Desks => Scenes.FindAll<SlotDesk>();

    static bool IsOutstanding(Due due) =>
        due switch
        {
            Due.Served => Desks.Any(static desk =>
                !desk.HasCoin && desk.Customer is { Is_Complete: true, IsDestroyed: false }
            ),
            Due.CoinOnDesk => Desks.Any(static desk => desk.HasCoin),
            Due.CoinInTheAir => Seat.desk_pot.Count > 0,
            _ => Scenes.FindAll<WifiCouchSpot>().Any(static couch => !couch.IsSitAvailable()),
        };

    /// <summary>The player lacks one coin for the star, and some money is still to come.</summary>
    [Theory]
    [InlineData(Destination.Single, Due.Served, 1)]
    [InlineData(Destination.Single, Due.CoinOnDesk, 1)]
    [InlineData(Destination.Single, Due.CoinInTheAir, 2)]
    [InlineData(Destination.Single, Due.OnACouch, 2)]
    [InlineData(Destination.RTF, Due.Served, 1)]
    [InlineData(Destination.Foodtruck, Due.CoinOnDesk, 1)]
    public void Outstanding_money_is_paid_before_the_day_is_judged(Destination kind, Due due, int star)
    {
        using var game = OpenKind(kind);
        new CafePlayer(game, CookSkill.Good).WorkUntil(() =>
            IsOutstanding(due == Due.CoinInTheAir ? Due.CoinOnDesk : due)
        );
        if (due == Due.CoinInTheAir)
        {
            Assert.True(game.TryTap(Desks.First(static desk => desk.HasCoin).Object));
            game.Frame();
        }
        Assert.True(IsOutstanding(due));
        Seat.best_combo = 99; // Some days require a combo, too.
        var target = TargetOf(kind, star);
        var payments = Desks.Count(static desk => desk.Customer is { Is_Complete: true, IsDestroyed: false });
        Today.FindCombo(ComboId.AttendCustomer)!.Combo = 5;
        var combos = OmniPlayer.Human.GetStat("coin_combo") + Seat.desk_pot.Sum(static paid => paid.combos);
        Seat.CollectOther(target - 1 - Seat.MoneyGame);
        Today.GameStop("timeout");

        var money = Seat.MoneyGame;
        Assert.InRange(money, target, int.MaxValue);
        Assert.Equal(combos + 5 * payments, OmniPlayer.Human.GetStat("coin_combo"));
        game.PlayUntil(() => game.CanTap("next"), atMost: 40, what: "a day that was won");
        Assert.Equal(money, OmniPlayer.Human.MoneyGame);
        // Every coin was collected, and none was paid twice.
        Assert.DoesNotContain(Desks, static desk => desk.HasCoin);
        if (kind == Destination.Single)
            Assert.Equal(star, Progress.GetStarsAtLevel(Quiet));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Desk_whose_guest_had_to_pay_at_the_end_is_paid_again_in_the_extra_time()
    {
        using var game = OpenKind(Destination.Single);
        var player = new CafePlayer(game, CookSkill.Good);
        player.WorkUntil(static () => IsOutstanding(Due.Served));
        var desk = Desks.First(static desk =>
            !desk.HasCoin && desk.Customer is { Is_Complete: true, IsDestroyed: false }
        );
        Seat.CollectOther((int)(TargetOf(Destination.Single, 1) * .87f) - Seat.MoneyGame);
        Today.AddTrackCurrent("attend-customers", 1); // Extra time is only offered after the first guest.
        Today.GameStop("timeout");
        game.PlayUntil(() => game.CanTap("continue"), what: "the offer");
        game.Play(Pointer.ReadingSeconds);
        game.Tap("continue");
        game.PlayUntil(static () => Today.IsRunning, what: "the extra time");
        player.WorkUntil(() => desk.HasCoin);
        var due = Seat.desk_pot.Count;
        desk.Collect();
        Assert.Equal(due + 1, Seat.desk_pot.Count);
    }

    /// <summary>The day is already won when it ends, and a guest is still using one of the attractions.</summary>
    [Fact]
    public void Coins_that_come_too_late_are_neither_counted_nor_shown()
    {
        using var game = OpenKind(Destination.Single);
        Seat.CollectOther(TargetOf(Destination.Single, 3));
        Today.GameStop("timeout");
        var money = Seat.MoneyGame;
        Scenes.FindAll<Servicer>().First().Collect();
        game.Frame();
        Assert.Equal((money, 0), (Seat.MoneyGame, Scenes.FindAll<EffectMoney>().Count()));
    }

    static int TargetOf(Destination kind, int star) =>
        kind switch
        {
            Destination.RTF => RTFLevelManager.instance.GetStage(StageId.Usa)!.GetLevel(-1)!.t_coins,
            Destination.Foodtruck => LevelManagerFoodtruck.instance.GetLevel(12)!.t_coins,
            _ => Progress.GetLevel(Quiet)!.GetTargets()[star - 1].target_score,
        };

    static TestGame OpenKind(Destination kind)
    {
        if (kind == Destination.Single)
        {
            var diner = new TestGame(SavedInDiner(Quiet));
            diner.PlayUntil(static () => IsIn("StageMap"));
            foreach (var spot in (ReadOnlySpan<string>)["Wifi", "ArcadeJukebox"])
                SpotManager.instance.GetItem(spot)!.SetLevel(1, StageId.Usa);
            diner.ChooseDay(StageId.Usa, Quiet);
            diner.BeginDay();
            return diner;
        }
        var game = new TestGame(begin: () =>
        {
            if (kind == Destination.Foodtruck)
                TestTruck.Cook(day: 12);
            else
                TestCafe.StartAtDay(StageId.Usa, 41);
        });
        if (kind == Destination.RTF)
        {
            game.Frame();
            Enter(kind);
        }
        game.AwaitDay();
        return game;
    }
}
