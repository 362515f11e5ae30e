using static Kettlorum.Tests.Bot.BotDay;

namespace Kettlorum.Tests.Bot;

/// <summary>Days on which the bot plays, with the same guests and rules as for a player.</summary>
public class BotTests
{
    static AiDifficulty Best => AiDifficulty.All[^1];

    [Fact]
    public void Bot_plays_a_whole_day_and_the_player_earns_nothing()
    {
        using var game = Open(20, Best);
        var coins = TestGame.Owned(CurrencyId.Coins);
        var progress = LevelManager.instance.GetStage()!;
        Assert.NotEmpty(GlobalBuffManager.instance.GetActiveBuffs(TheBot));

        game.PlayUntil(static () => IsOver, atMost: 400, what: "the end of the day");
        Assert.True(
            TheBot.money_at_time_limit > progress.GetLevel(-1)!.GetTargets()[0].target_score,
            $"It earned {TheBot.money_at_time_limit}."
        );
        Assert.InRange(TheBot.GetStat("cust_raged"), 0, TheBot.GetStat("cust_attended") / 10);

        game.PlayUntil(static () => TestGame.IsIn("LevelMap"), atMost: 60);
        Assert.Equal((coins, 20, 0), (TestGame.Owned(CurrencyId.Coins), progress.Day, progress.GetStarsAtLevel(20)));
        // What the bot does counts neither for the player's achievements nor for the missions.
        Assert.Equal(0, AwardManager.instance.FindTracker(AwardTrackerId.SoldCoffee)!.Current);
        Assert.Empty(MissionTrackerInGame.recipes);
        // The bot cooks ahead with spices of its own.
        Assert.All(ProductManager.instance.items, static dish => Assert.Equal(0, dish.empower?.status.stock ?? 0));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The bot once stood with empty hands before three waiting guests for thirteen seconds, as if the game had frozen.
    /// </summary>
    [Fact]
    public void Worst_bot_is_never_idle_for_long_while_guests_wait()
    {
        using var game = Open(20, AiDifficulty.All[0]);
        var lastActive = Time.Now;
        var longestIdle = 0d;
        while (!IsOver)
        {
            game.Frame();
            var isGuestWaiting = Scenes
                .FindAll<SlotDesk>()
                .Any(static desk => desk.Customer is { IsDestroyed: false, Is_Complete: false });
            if (Cook.Move.IsQueued || !isGuestWaiting)
                lastActive = Time.Now;
            longestIdle = Math.Max(longestIdle, Time.Now - lastActive);
        }
        Assert.InRange(longestIdle, 0, 5);
        Assert.InRange(TheBot.GetStat("cust_attended"), 1, 40);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// With both hands full, the bot used to get stuck for a minute and more, for example with two soups from the same
    /// cauldron, or without a free hand for a dough.
    /// </summary>
    [Theory]
    [InlineData(StageId.HW21, 36), InlineData(StageId.INDIA, 40)]
    public void Bot_with_both_hands_full_does_not_get_stuck(StageId cafe, int day)
    {
        using var game = Open(day, Best, cafe);
        var held = "";
        var lastChange = Time.Now;
        while (!IsOver)
        {
            game.Play(.5f);
            var carried = string.Join(" and ", Cook.Carry.PeekProducts().Select(static dish => dish.Id));
            if (Held < 2 || carried != held)
            {
                held = carried;
                lastChange = Time.Now;
            }
            Assert.True(Time.Now - lastChange < 20, $"The bot has been holding {held} for 20 seconds.");
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>Of two dishes, the one that was picked up last goes into the bin first.</summary>
    [Theory]
    [InlineData(StageId.Usa, 20, 1), InlineData(StageId.England, 36, 2), InlineData(StageId.INDIA, 36, 2)]
    public void Bot_throws_away_the_dishes_of_guests_who_have_left(StageId cafe, int day, int held)
    {
        using var game = Open(day, Best, cafe);
        game.PlayUntil(() => Held == held);
        ObjectSpawner.instance.Close(ObjectSpawnerId.Consumer);
        foreach (var guest in Scenes.FindAll<CustomerConsumer>())
            guest.SetPatience(takeOrder: guest.CompleteOrderTimeout <= 0, .01f);
        game.PlayUntil(static () => Held == 0, atMost: 20, what: "empty hands");
        // Machines may still contain dishes for guests who have left. The bot must not pick those up.
        game.Play(20);
        Assert.Equal(0, Held);
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The bot once held a raw sausage that nobody had ordered. Because of it, the bot could only take sausages from
    /// the grill, although steaks were ready there.
    /// </summary>
    [Fact]
    public void Bot_throws_away_a_dish_that_no_guest_ordered()
    {
        const string dish = "Hotcakes_Usa";
        using var game = Open(20, Best);
        Assert.True(Cook.Carry.GrabProduct(new(dish, ProductLooks.Of(TheBot.GetProduct(dish)))));
        game.PlayUntil(static () => Held == 0, atMost: 20, what: "empty hands");
        Assert.Empty(game.Errors);
    }

    /// <summary>A task with a fixed time left.</summary>
    sealed class FixedTask(float timeLeft) : AiOperation
    {
        public override float TimeLeft => timeLeft;
    }

    [Theory]
    [InlineData(1, 0, "far")]
    [InlineData(0, 1, "near")]
    [InlineData(1, 3, "near")]
    public void Bot_ranks_tasks_by_urgency_and_distance(float urgency, float proximity, string first)
    {
        using var game = Open(20, AiDifficulty.All[0]);
        var desks = Enumerable
            .Range(0, 3)
            .Select(static row => WorldIso.instance.GetPoke($"desk-slot{row}")!)
            .OrderBy(static desk => DistanceTo(desk))
            .ToList();
        var near = new FixedTask(10);
        var far = new FixedTask(5);
        near.Add(new("None", desks[0]));
        far.Add(new("None", desks[^1]));
        TheBot.urgencyWeight = urgency;
        TheBot.proximityWeight = proximity;

        List<AiOperation> ranked = [];
        var sorting = new AiSortingMachine(TheBot, [near, far], result => ranked = result);
        Assert.False(sorting.Update(.01f)); // The bot needs a moment to find each path.
        Assert.True(sorting.Update(.1f));
        Assert.Equal(first == "near" ? [near, far] : [far, near], ranked);

        static float DistanceTo(ObjectPoke desk) =>
            Math.Abs(desk.docks[0].dock.X - Cook.Move.CellPosition.X)
            + Math.Abs(desk.docks[0].dock.Y - Cook.Move.CellPosition.Y);
    }

    /// <summary>The lobby doesn't offer the player any power-ups before that either.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void Rival_has_power_ups_from_the_third_duel_on(int duels, bool hasPowerUps)
    {
        var saved = SavedInDiner(30);
        saved.Set("0_bm_progress", duels);
        using var game = new TestGame(saved);
        game.EnterCafe(StageId.Usa);
        var rival = OmniPlayerAI.Rival;
        rival.difficulty = new AiDifficulty { powerupSlots = new(3, 3) };
        rival.BuildDatax();
        Assert.Equal(hasPowerUps, rival.GetPowerUpSelection().Any(static power => power != "none"));
    }

    [Fact]
    public void Bot_uses_the_happy_bomb_only_when_a_guest_is_about_to_leave()
    {
        var skill = new AiDifficulty { powerupSlots = new(3, 3), tryPowerUpCooldown = new(.1f, .1f) };
        using var game = Open(
            20,
            skill,
            StageId.Vellmar,
            static () =>
            {
                TheBot.randomizeSeed = false;
                SpotManager.instance.EvalPreviousGifts();
                SpotManager.instance.EvalDefaultRecipes();
                for (TheBot.seed = 0; !TheBot.GetPowerUpSelection().Contains("happy_bomb"); TheBot.seed++)
                    TheBot.BuildDatax();
            }
        );
        var bomb = PowerUpIngameManager.instance!.GetPowerUpLogics(TheBot).OfType<HappyBombPowerUp>().Single();
        bomb.cooldown = 0;
        game.PlayUntil(
            static () => Scenes.FindAll<CustomerConsumer>().Any(static guest => guest.CompleteOrderTimeout > 0),
            what: "a guest who waits"
        );
        game.Play(1);
        Assert.False(bomb.Activated);
        Scenes
            .FindAll<CustomerConsumer>()
            .First(static guest => guest.CompleteOrderTimeout > 0)
            .SetPatience(takeOrder: false, 3);
        bomb.cooldown = 999;
        game.Play(.5f);
        Assert.False(bomb.Activated);
        bomb.cooldown = 0;
        game.PlayUntil(() => bomb.Activated, atMost: 1);
    }

    [Fact]
    public void Practice_day_runs_faster_and_the_speed_is_normal_afterwards()
    {
        using var game = Open(3, new AiDifficultyEndlessMode { Timescale = 7 });
        Assert.Equal(7, Time.Scale);
        ScreenGameLoader.Leave();
        game.PlayUntil(static () => TestGame.IsIn("LevelMap"), what: "the days of the cafe");
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void Practice_steps_through_each_difficulty_before_the_next_day()
    {
        var steps = new AiDifficultyEndlessMode
        {
            iterators =
            [
                new() { id = "machines" },
                new()
                {
                    id = "skills",
                    maxRepeats = 0,
                    percentOn0Repeats = .5f,
                },
            ],
        };
        using var game = Open(3, steps, prepare: static () => TheBot.Restart(allDays: true));
        List<(int, float, float)> rounds = [];
        for (var round = 0; round < 3; round++)
        {
            AwaitDay(game);
            rounds.Add(
                (LevelManager.instance.GetStage()!.Day, steps.GetProgress("machines"), steps.GetProgress("skills"))
            );
            game.PlayUntil(static () => IsOver, atMost: 400, what: "the end of the day");
        }
        Assert.Equal([(3, 0, .5f), (3, 1, .5f), (4, 0, .5f)], rounds);
    }
}
