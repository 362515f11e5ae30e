namespace Kettlorum.Tests.Prizes;

public class LuckyBagTests : Evening
{
    static RangedFloat None => new(0, 0);

    [Fact]
    public void Prize_that_cannot_be_given_does_not_cost_the_player_the_others()
    {
        Begin();
        var gems = TestGame.Owned(CurrencyId.Gems);
        PopupClaimPrize.CreateSequence(
            new() { Prizes = [new PopupClaimDancePrize(null!), new PopupClaimCurrencyPrize(new(CurrencyId.Gems, 5))] }
        );
        ExpectError(nameof(PopupClaimDancePrize));
        Assert.Equal(gems + 5, TestGame.Owned(CurrencyId.Gems));
    }

    /// <summary>
    /// Half of this bag's budget goes into tickets. The other half is for spices, for which the player has no room, so
    /// it must come in gems.
    /// </summary>
    [Fact]
    public void Lucky_bag_pays_gems_for_what_no_other_prize_has_used()
    {
        Begin();
        foreach (var spice in IngredientManager.instance.ingredients)
            spice.SetStock(99);
        var tickets = TestGame.Owned(CurrencyId.Tickets);
        var gems = TestGame.Owned(CurrencyId.Gems);
        OpenBag(4, static odds => odds.range_spices = odds.range_ticket = new(.5f, .5f));
        Assert.Equal((20, 20), (TestGame.Owned(CurrencyId.Tickets) - tickets, TestGame.Owned(CurrencyId.Gems) - gems));
    }

    [Fact]
    public void Lucky_bags_from_the_store_contain_more_than_gems()
    {
        Begin();
        var package = new PopupClaimPrizeDTO();
        for (var i = 0; i < 40; i++)
            new Fukubukuro(20, Fukubukuro.iap_preset, "test").GetPurchasePrizes(package, "test", "");
        Assert.Equal(
            [
                nameof(PopupClaimCurrencyPrize),
                nameof(PopupClaimOutfitPrize),
                nameof(PopupClaimSpeciesPrize),
                nameof(PopupClaimUnlimitedPrize),
            ],
            package.Prizes.Select(static prize => prize.GetType().Name).Distinct().Order()
        );
    }

    /// <summary>Free time is worth as much as the baskets that a player needs in that time, rounded down.</summary>
    [Theory]
    [InlineData(1.4f, 30)]
    [InlineData(1.6f, 60)]
    public void Lucky_bag_contains_free_baskets_for_its_value(float budget, int minutes)
    {
        Begin();
        OpenBag(budget, static odds => odds.range_ingred = new(1, 1));
        var left = BalanceManager.instance.FindCurrency(CurrencyId.Ingredients)!.UnlimitedTimeLeft();
        Assert.InRange(left, minutes * 60 - 1, minutes * 60);
    }

    /// <summary>A duplicate would be worth next to nothing, so its price comes in gems.</summary>
    [Fact]
    public void Lucky_bag_contains_gems_instead_of_clothes_that_the_player_has()
    {
        Begin();
        foreach (var item in OutfitManager.instance.items.SelectMany(static kind => kind.collection))
            OutfitManager.instance.Adquire(item.id, item.name);
        var gems = TestGame.Owned(CurrencyId.Gems);
        OpenBag(10, static odds => odds.range_outfit = new(1, 1));
        Assert.Equal(100, TestGame.Owned(CurrencyId.Gems) - gems);
    }

    /// <summary>
    /// The player lacks only suits. The search for them must not end at the first hat that the player has.
    /// </summary>
    [Fact]
    public void Lucky_bag_finds_the_clothes_that_the_player_lacks_and_contains_gems_for_the_rest_of_its_value()
    {
        Begin();
        var suits = GenderManager.instance.IsBoy ? OutfitManager.OutfitId.Suits_Boy : OutfitManager.OutfitId.Suits_Girl;
        foreach (var item in OutfitManager.instance.items.SelectMany(static kind => kind.collection))
            if (item.id != suits)
                OutfitManager.instance.Adquire(item.id, item.name);
        var missing = OutfitManager.instance.GetItem(suits)!.collection.FindAll(static suit => !suit.IsCollected);
        var bagsWithSuits = 0;
        for (var i = 0; i < 40; i++)
        {
            var gems = TestGame.Owned(CurrencyId.Gems);
            OpenBag(10, static odds => odds.range_outfit = new(1, 1));
            var won = missing.FindAll(static suit => suit.IsCollected);
            // A green suit is worth 2 of the bag's 10, a blue one 3, and so on. Ten gems are worth 1.
            var worth = won.Sum(static suit => 1 + (int)suit.rarity) + (TestGame.Owned(CurrencyId.Gems) - gems) / 10;
            Assert.Equal(10, worth);
            bagsWithSuits += Math.Min(won.Count, 1);
            won.ForEach(static suit => suit.IsCollected = false);
        }
        Assert.InRange(bagsWithSuits, 25, 40);
    }

    /// <summary>Makes all lucky bags contain only gems, and as many as they promise.</summary>
    internal static void FillBagsWithGems()
    {
        foreach (var odds in new[] { Fukubukuro.ads_preset, Fukubukuro.iap_preset })
            odds.range_spices =
                odds.range_outfit =
                odds.range_coinss =
                odds.range_decobs =
                odds.range_ingred =
                odds.range_ticket =
                    None;
    }

    /// <summary>Opens a lucky bag, and gives the player what is in it.</summary>
    /// <param name="fill">Chooses what is in the bag besides gems.</param>
    static void OpenBag(float budget, Action<Fukubukuro.PresetDTO> fill)
    {
        var odds = new Fukubukuro.PresetDTO
        {
            range_spices = None,
            range_outfit = None,
            range_coinss = None,
            range_decobs = None,
            range_ingred = None,
            range_ticket = None,
        };
        fill(odds);
        var prizes = new PopupClaimPrizeDTO();
        new Fukubukuro(budget, odds, "test").GetPurchasePrizes(prizes, "test", "");
        prizes.Prizes.ForEach(static prize => prize.Give());
    }
}
