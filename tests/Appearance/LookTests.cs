using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Tests.Appearance;

/// <summary>Complete outfits for sale.</summary>
public class LookTests : Evening
{
    static OutfitCatalogManager Catalogs => OutfitCatalogManager.instance;

    static string Worn(OutfitId kind) => OutfitManager.instance.GetItem(kind)!.GetSelection()!.name;

    [Fact]
    public void Every_cafe_sells_an_outfit_for_each_gender_that_a_new_player_does_not_own()
    {
        Begin();
        foreach (var catalog in new[] { Catalogs.catalog_boys, Catalogs.catalog_girls })
        {
            Assert.Empty(CafeList.All.Except([.. catalog.offers.Select(static offer => offer.stage_id), StageId.FTR]));
            Assert.All(catalog.offers, offer => Assert.True(catalog.CheckAlreadyBought(offer), offer.name));
        }
    }

    [Fact]
    public void Cafe_offers_each_of_its_outfits_once_starting_with_the_last()
    {
        Begin();
        GenderManager.instance.GenderId = GenderId.Male;
        Catalogs.catalog_boys.offers.Add(Catalogs.catalog_boys.FindOffer("Italy_boy")! with { name = "second" });
        Assert.Equal("second", Catalogs.CheckOffer(StageId.Italy)?.name);
        Saves.Load(0);
        Play(1);
        Assert.Equal("Italy_boy", Catalogs.CheckOffer(StageId.Italy)?.name);
        Assert.Null(Catalogs.CheckOffer(StageId.Italy));
        Assert.Empty(Catalogs.GetPieces());
    }

    [Fact]
    public void Paid_outfit_is_delivered_even_if_another_offer_was_opened_since()
    {
        Begin();
        Assert.Equal((GenderId.Female, false), (Catalogs.Gender, Catalogs.SaveOffer()));
        OutfitManager.instance.Adquire(OutfitId.Eyes_Boy, "eyes_boy_05");
        var gems = BalanceManager.instance.GetCurrency(CurrencyId.Gems);
        Catalogs.SetOffer("Italy_boy", GenderId.Male);
        Assert.Equal(
            ("suit_boy_gelato", "hair_boy_01", ""),
            (
                Catalogs.GetSelection(OutfitId.Suits_Boy),
                Catalogs.GetSelection(OutfitId.Hair_Boy),
                Catalogs.GetSelection(OutfitId.Skin_Boy)
            )
        );
        Assert.True(Catalogs.SaveOffer());
        Catalogs.SetOffer("nobody's", GenderId.Female);
        Saves.Load(0);
        Play(1);
        Catalogs.ApplyOffer();
        Assert.Equal(
            ("suit_boy_gelato", "hat_boy_icecream", "eyes_boy_05"),
            (Worn(OutfitId.Suits_Boy), Worn(OutfitId.Hat_Boy), Worn(OutfitId.Eyes_Boy))
        );
        Assert.Equal(gems + 10, BalanceManager.instance.GetCurrency(CurrencyId.Gems));
        Assert.False(Catalogs.catalog_boys.CheckAlreadyBought(Catalogs.catalog_boys.FindOffer("Italy_boy")!));
    }
}
