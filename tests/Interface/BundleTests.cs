namespace Kettlorum.Tests.Interface;

public class BundleTests
{
    static CurrencySTO Of(CurrencyId id, float value, string tag = "source_free", bool isBigDeal = false) =>
        new(id, value, tag, isBigDeal);

    [Fact]
    public void Prizes_of_one_currency_are_merged_in_the_order_in_which_they_came()
    {
        var prizes = new PopupClaimPrizeDTO
        {
            Pieces_currency =
            [
                Of(CurrencyId.Gems, 10),
                Of(CurrencyId.Gems, 0),
                Of(CurrencyId.TokenAF22, 3),
                Of(CurrencyId.Coins, 100, "first", isBigDeal: true),
                Of(CurrencyId.Gems, 5),
                Of(CurrencyId.Coins, 50, "second"),
            ],
        };
        Assert.Equal(
            [Of(CurrencyId.Gems, 15), Of(CurrencyId.Coins, 150, "first", isBigDeal: true)],
            prizes.GetPieces_currency(merge: true)
        );
    }

    [Fact]
    public void Spices_of_one_kind_are_merged_and_setting_no_list_keeps_the_old_one()
    {
        var prizes = new PopupClaimPrizeDTO();
        prizes.AddSpecies([new("cinnamon", 2), new("pepper", 1), new("cinnamon", 3)]);
        prizes.Pieces_species = null;
        Assert.Equal(
            [("cinnamon", 5), ("pepper", 1)],
            prizes.Pieces_species.Select(static piece => (piece.ingredient_id, piece.quantity))
        );
    }
}
