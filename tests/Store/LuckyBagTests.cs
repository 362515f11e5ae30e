namespace Kettlorum.Tests.Store;

public class LuckyBagTests : Evening
{
    static RangedFloat None => new(0, 0);

    /// <summary>Half of the budget goes into tickets, and nothing of the rest is lost.</summary>
    [Fact]
    public void What_no_other_prize_has_taken_comes_in_gems()
    {
        Begin();
        var (tickets, gems) = (TestGame.Owned(CurrencyId.Tickets), TestGame.Owned(CurrencyId.Gems));
        var bag = new Fukubukuro(4, new()
        {
            range_spices = None, range_outfit = None, range_coinss = None, range_decobs = None, range_ingred = None, range_ticket = new(.5f, .5f),
        }, "test");
        var prizes = new PopupClaimPrizeDTO();
        bag.GetPurchasePrizes(prizes, "test", "");
        prizes.Prizes.ForEach(static prize => prize.Give());
        Assert.Equal((20, 20), (TestGame.Owned(CurrencyId.Tickets) - tickets, TestGame.Owned(CurrencyId.Gems) - gems));
    }
}
