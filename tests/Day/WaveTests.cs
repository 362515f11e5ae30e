using static Kettlorum.Tests.DinerDay;

namespace Kettlorum.Tests.Day;

public class WaveTests
{
    /// <summary>
    /// The next guests only come once the previous ones have all left, and they order what the script says.
    /// </summary>
    [Fact]
    public void Scripted_guests_come_in_groups_and_order_what_the_script_says()
    {
        using var game = OpenDayForCouples();
        game.Play(4);
        var first = Guests();
        Assert.Equal(
            ["Coffee_Val", "Coffee_Val", "IceCream_Val", "IceCream_Val"],
            first.Select(static guest => string.Join('+', guest.OrderList))
        );
        game.Play(10);
        Assert.Equal(first, Guests());

        var player = new CafePlayer(game, CookSkill.Excellent);
        player.WorkUntil(() => first.TrueForAll(static guest => guest.IsDestroyed));
        game.Play(2);
        Assert.Equal(
            ["Churro_Val", "Churro_Val", "ChocoFresa_Val", "ChocoFresa_Val"],
            Guests().Where(guest => !first.Contains(guest)).Select(static guest => string.Join('+', guest.OrderList))
        );
        var second = Guests();
        player.WorkUntil(() => second.Count(static guest => guest.IsDestroyed) == second.Count - 1);
        game.Play(2);
        Assert.Single(Guests()); // The third group waits until all of the second have left.
        Assert.Empty(game.Errors);

        static List<CustomerConsumer> Guests() =>
            [.. Scenes.FindAll<CustomerConsumer>().OrderBy(static guest => guest.id)];
    }

    static TestGame OpenDayForCouples()
    {
        var game = new TestGame(
            TestGame.SkipLessons(TestGame.SavedInDiner(40), StageId.Valentine),
            begin: static () =>
            {
                TestCafe.StartAtDay(StageId.Valentine, 14);
                // These portions would start the lesson about cooking ahead. It's postponed, because it would replace
                // the scripted guests.
                SaveManager.instance.SetData("_emp_stock_Coffee_Val", 2);
                ScreenGameLoader.destination = ScreenGameLoader.Destination.Single;
                Scenes.Load("GameLoader");
            }
        );
        game.AwaitDay();
        return game;
    }

    /// <summary>All guests of the script have left angrily, and the player lacks one coin for the first star.</summary>
    [Fact]
    public void Extra_time_bought_after_the_last_scripted_guest_brings_more_guests()
    {
        using var game = OpenDayForCouples();
        Today.CollectOther(
            LevelManager.instance.GetStage()!.GetLevel(-1)!.GetTargets()[0].target_score - 1,
            OmniPlayer.Human
        );
        while (Today.IsRunning)
            AnnoyGuests();
        game.PlayUntil(static () => Sees<PopupDayTimeByGems>(), what: "the offer");
        game.Play(Pointer.ReadingSeconds);
        game.Tap("continue");
        game.PlayUntil(static () => Today.IsRunning);
        for (var guest = 1; guest <= 4; guest++)
        {
            game.PlayUntil(static () => AtDesks.Any(), atMost: 15, what: $"guest {guest}");
            AnnoyGuests();
        }
        Assert.Empty(game.Errors);

        void AnnoyGuests()
        {
            foreach (var guest in AtDesks.ToList())
            {
                guest.is_rage = true;
                guest.ByeBye();
            }
            game.Play(.5f);
        }
    }

    static IEnumerable<CustomerConsumer> AtDesks =>
        Scenes.FindAll<CustomerConsumer>().Where(static guest => guest is { Slot: not null, IsDestroyed: false });

    /// <summary>Otherwise the day would wait for guests who never come, or start its script again.</summary>
    [Fact]
    public void Script_has_all_guests_of_its_day_and_only_dishes_of_its_cafe()
    {
        using var game = new TestGame(begin: static () => TestCafe.StartAtDay(StageId.Usa, 1));
        var scripts = LevelManager
            .instance.stages.Select(static cafe =>
                (
                    Cafe: cafe,
                    Script: new LinealConsumerCommander().l_consumer_dict.FindLinealConsumerGroup(cafe.stage_id)
                )
            )
            .Where(static cafe => cafe.Script is not null)
            .ToList();
        Assert.NotEmpty(scripts);
        foreach (var (cafe, script) in scripts)
        foreach (var day in script!.consumers)
        {
            Assert.Equal(cafe.GetLevel(day.level)!.GetLevelGameplayConfigDTO().qc, day.GetOrderSize().Count);
            Assert.Empty(
                day.GetFixedMenu()
                    .Except(ProductManager.instance.GetItems(cafe.stage_id).Select(static dish => dish.Id))
            );
        }
    }

    /// <summary>Sizes that were drawn before the purchase are reduced, too.</summary>
    [Theory]
    [InlineData(41, 2)]
    [InlineData(43, 1)] // On this day, a broken combo loses the day.
    public void Extra_time_bought_on_a_hard_day_brings_small_orders(int day, int size)
    {
        using var game = OpenFameRoad(day);
        var sizes = CustomerManager.instance.GetConsumerCommander(OmniPlayer.Human.consumer_tag_id)!.order_sizes;
        sizes[0] = 2;
        TrackerEventManager.ExcecuteEvent(TrackerEventManager.EXTRA_TIME_ID, TrackerEventManager.UNLOCK_STATE);
        Assert.Equal(size, sizes[0]);
    }

    [Fact]
    public void Extra_time_bought_on_a_combo_day_refills_the_trays_and_saves_the_combo()
    {
        using var game = OpenFameRoad(43);
        var eggs = (Machine)WorldIso.instance.GetMachine("spot-eggs")!;
        while (eggs.GetRemainingStock() > 0)
            eggs.ForcePoke();
        var combo = Today.FindCombo(ComboId.AttendCustomer)!;
        Today.ChainCombo(combo.id, default);
        combo.Acum = combo.time - .1f;
        TrackerEventManager.ExcecuteEvent(TrackerEventManager.EXTRA_TIME_ID, TrackerEventManager.UNLOCK_STATE);
        game.Play(1);
        Assert.Equal((4, 1), (eggs.GetRemainingStock(), combo.Combo));
    }

    static TestGame OpenFameRoad(int day)
    {
        var game = new TestGame(
            TestGame.SavedInDiner(day),
            begin: () =>
            {
                TestCafe.StartAtDay(StageId.Usa, day);
                ScreenGameLoader.destination = ScreenGameLoader.Destination.RTF;
                Scenes.Load("GameLoader");
            }
        );
        game.AwaitDay();
        return game;
    }
}
