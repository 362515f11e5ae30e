using static Kettlorum.Game.Guides.GuideManager;

namespace Kettlorum.Tests.Lessons;

/// <summary>When each guide may come. In these tests, every guide exists, but has no steps.</summary>
public class GuideRuleTests : Evening
{
    static GuideManager Guides => GuideManager.instance;
    static LevelManager.StageDTO Diner => LevelManager.instance.GetStage(StageId.Usa)!;

    public GuideRuleTests()
    {
        SceneObject.Build(
            "guides",
            static root =>
                root.Add(
                    new GuideManager
                    {
                        elements =
                        [
                            .. Enum.GetValues<GuideId>()
                                .Select(static id => new GuideElementDTO(
                                    id,
                                    static lesson => lesson.Add<GuideElement>()
                                )),
                        ],
                    }
                )
        );
        Begin();
        Saves.SetData("playing_since_version", "1.23.0");
    }

    [Theory]
    [InlineData(GuideId.LevelPlay, 2, true)]
    [InlineData(GuideId.LevelPlay, 3, false)]
    [InlineData(GuideId.Gacha, 2, false)]
    [InlineData(GuideId.Gacha, 3, true)]
    [InlineData(GuideId.Decos_P1, 5, false)]
    [InlineData(GuideId.Decos_P2, 6, true)]
    [InlineData(GuideId.CupboardRecipes, 19, false)]
    [InlineData(GuideId.CupboardRecipes, 20, true)]
    [InlineData(GuideId.HeritageMap, 20, false)]
    [InlineData(GuideId.HeritageMap, 21, true)]
    [InlineData(GuideId.BmUnlock, 30, false)] // The player knows too few dishes.
    [InlineData(GuideId.LevelBack, 40, false)] // The player hasn't come directly from a day.
    [InlineData(GuideId.Saltmere, 40, false)]
    [InlineData(GuideId.ShopEvent, 40, true)]
    [InlineData(GuideId.PokerGame, 40, false)]
    [InlineData(GuideId.RTFLevelMap, 40, false)]
    [InlineData(GuideId.RTFLevelMap, 41, true)]
    [InlineData(GuideId.RTFLevelMap, 42, false)] // The player has been there before.
    [InlineData(GuideId.ShopClose, 2, false)]
    [InlineData(GuideId.Share, 40, false)]
    [InlineData(GuideId.BmShop, 40, false)]
    public void Guide_may_only_come_on_the_right_days(GuideId guide, int day, bool isAllowed)
    {
        Diner.Day = day;
        Assert.Equal(isAllowed, Guides.CanGuide(guide));
    }

    [Fact]
    public void Guide_to_better_chests_comes_only_after_the_first_chest_was_emptied()
    {
        Diner.Day = 2;
        Assert.False(Guides.CanGuide(GuideId.MapUpgrade));
        Guides.ShowGuide(GuideId.MapRecollect);
        Assert.True(Guides.CanGuide(GuideId.MapUpgrade));
    }

    [Fact]
    public void Features_and_their_guides_become_available_on_the_expected_days()
    {
        foreach (var dish in Products.GetItems(StageId.Usa).Take(10))
            dish.SetLevel(1, StageId.Usa);
        GameConfig.NO_BACK = true;
        (string What, int Day, Func<bool> IsOpen)[] all =
        [
            ("the capsule machine", 3, DailyLoginManager.instance.IsUnlocked),
            ("its lesson", 3, static () => Guides.CanGuide(GuideId.Gacha)),
            ("rating", 3, GameConfig.ThresholdShowButtonRate),
            ("the way back", 4, GameConfig.ThresholdShowButtonBack),
            ("skills", 4, GameConfig.ThresholdCanOpenSkillShop),
            ("the lesson on decorations", 6, static () => Guides.CanGuide(GuideId.Decos_P1)),
            ("birthdays", 10, LocalEventManager.instance.CanUnlock),
            ("the stall", 11, GameConfig.ThresholdCanOpenMiniGame),
            ("the lesson on the market boat", 11, static () => Guides.CanGuide(GuideId.ShopEvent)),
            ("the lesson on the cupboard", 20, static () => Guides.CanGuide(GuideId.CupboardRecipes)),
            ("the lesson on the long table", 21, static () => Guides.CanGuide(GuideId.HeritageMap)),
            ("the lesson on duels", 30, static () => Guides.CanGuide(GuideId.BmUnlock)),
        ];
        var opened = new Dictionary<string, int>();
        for (Diner.Day = 1; Diner.Day <= 40; Diner.Day++)
            foreach (var (what, _, isOpen) in all)
                if (isOpen())
                    opened.TryAdd(what, Diner.Day);
        Assert.Equal(all.ToDictionary(static row => row.What, static row => row.Day), opened);
    }

    [Fact]
    public void Player_of_an_older_version_is_not_shown_again_what_that_version_has_taught()
    {
        Diner.Day = 40;
        Saves.IsNextLevel = true;
        Assert.True(Guides.CanGuide(GuideId.LevelBack));
        Saves.SetData("playing_since_version", "1.9.4a");
        Assert.False(Guides.CanGuide(GuideId.LevelBack));
        Assert.True(Guides.CanGuide(GuideId.Decos_P1));
    }

    [Fact]
    public void Cafe_is_recommended_only_to_players_who_can_buy_it()
    {
        DLCManager.instance.list_dlc_stage = [new(StageId.Usa), new(StageId.Brazil)];
        var wallet = BalanceManager.instance;
        Assert.False(Guides.CanGuide(GuideId.MapBuy));
        wallet.AddCurrency(CurrencyId.Coins, 5000, "test");
        Assert.True(Guides.CanGuide(GuideId.MapBuy));
        LevelManager.instance.GetStage(StageId.Brazil)!.Build();
        Assert.False(Guides.CanGuide(GuideId.MapBuy));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Larder_is_explained_when_it_holds_less_than_three_days_need(int missing, bool isExplained)
    {
        BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, 999);
        BalanceManager.instance.AddCurrency(CurrencyId.Ingredients, 3 * DinerDay.Fee - missing, "test");
        Assert.Equal(isExplained, Guides.CanGuide(GuideId.Larder));
    }

    /// <summary>The diner's first decoration level costs 10 tickets, the second 20.</summary>
    [Theory]
    [InlineData(1, 9, 0, false)]
    [InlineData(1, 10, 0, true)]
    [InlineData(1, 10, 10, false)] // The player has found no tickets since the last reminder.
    [InlineData(0, 0, 0, false)] // The player has never found any tickets.
    public void Reminder_to_decorate_comes_once_a_session_if_new_tickets_are_nearly_enough(
        int beauty,
        int tickets,
        int reminded,
        bool isShown
    )
    {
        Diner.Day = 12;
        Spots.GetItem("BeautyUsa")!.SetLevel(beauty, StageId.Usa);
        Guides.HideGuide(GuideId.Decos_P2);
        BalanceManager.instance.SubstractCurrency(CurrencyId.TicketsDecos, 999);
        BalanceManager.instance.AddCurrency(CurrencyId.TicketsDecos, tickets, "test");
        SaveManager.instance.SetData("reminded_tickets_decos", reminded);
        Assert.Equal(isShown, Guides.CanGuide(GuideId.Decos_Reminder));
        if (isShown)
            BalanceManager.instance.AddCurrency(CurrencyId.TicketsDecos, 1, "test");
        Assert.False(Guides.CanGuide(GuideId.Decos_Reminder));
        if (isShown) // The next session only reminds the player of more tickets than these.
            Assert.Equal(tickets, SaveManager.instance.GetDataInt("reminded_tickets_decos"));
    }

    [Fact]
    public void Ferry_to_the_lighthouse_is_not_unlocked_again_for_players_who_have_been_there()
    {
        foreach (var cafe in LevelManager.instance.stages)
            for (var day = 1; day <= 40; day++)
                cafe.SetStarsAtLevel(day, 3);
        Assert.True(Guides.CanGuide(GuideId.Saltmere_UnlockButton));
        Guides.HideGuide(GuideId.Saltmere);
        Assert.False(Guides.CanGuide(GuideId.Saltmere_UnlockButton));
    }

    [Fact]
    public void Guide_that_was_seen_does_not_come_again_unless_it_is_reset()
    {
        Diner.Day = 3;
        Guides.ShowGuide(GuideId.Gacha);
        Guides.HideGuide(GuideId.Gacha);
        Assert.True(Guides.IsVisto(GuideId.Gacha) && !Guides.CanGuide(GuideId.Gacha));
        Guides.ResetGuide(GuideId.Gacha);
        Assert.True(Guides.CanGuide(GuideId.Gacha));
    }
}
