using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Tests.Appearance;

/// <summary>Complete looks on offer.</summary>
public class LookTests : Evening
{
    static OutfitCatalogManager Paper => OutfitCatalogManager.instance;

    static string Worn(OutfitId kind) => OutfitManager.instance.GetItem(kind)!.GetSelection()!.name;

    [Fact]
    public void Every_cafe_has_a_look_for_him_and_for_her_that_nobody_has_at_first()
    {
        Begin();
        foreach (var catalog in new[] { Paper.catalog_boys, Paper.catalog_girls })
        {
            Assert.Empty(Kitchens.All.Except([.. catalog.offers.Select(static offer => offer.stage_id), StageId.FTR]));
            Assert.All(catalog.offers, offer => Assert.True(catalog.CheckAlreadyBought(offer), offer.name));
        }
    }

    [Fact]
    public void A_cafe_shows_each_of_its_looks_once_the_last_one_first()
    {
        Begin();
        GenderManager.instance.GenderId = GenderId.Male;
        Paper.catalog_boys.offers.Add(Paper.catalog_boys.FindOffer("Italy_boy")! with { name = "second" });
        Assert.Equal("second", Paper.CheckOffer(StageId.Italy)?.name);
        Saves.Load(0);
        Play(1);
        Assert.Equal("Italy_boy", Paper.CheckOffer(StageId.Italy)?.name);
        Assert.Null(Paper.CheckOffer(StageId.Italy));
        Assert.Empty(Paper.GetPieces());
    }

    [Fact]
    public void Whoever_pays_gets_what_he_has_chosen_whatever_he_looks_at_by_then()
    {
        Begin();
        Assert.Equal((GenderId.Female, false), (Paper.Gender, Paper.SaveOffer()));
        OutfitManager.instance.Adquire(OutfitId.Eyes_Boy, "eyes_boy_05");
        var gems = BalanceManager.instance.GetCurrency(CurrencyId.Gems);
        Paper.SetOffer("Italy_boy", GenderId.Male);
        Assert.Equal(
            ("suit_boy_gelato", "hair_boy_01", ""),
            (
                Paper.GetSelection(OutfitId.Suits_Boy),
                Paper.GetSelection(OutfitId.Hair_Boy),
                Paper.GetSelection(OutfitId.Skin_Boy)
            )
        );
        Assert.True(Paper.SaveOffer());
        Paper.SetOffer("nobody's", GenderId.Female);
        Saves.Load(0);
        Play(1);
        Paper.ApplyOffer();
        Assert.Equal(
            ("suit_boy_gelato", "hat_boy_icecream", "eyes_boy_05"),
            (Worn(OutfitId.Suits_Boy), Worn(OutfitId.Hat_Boy), Worn(OutfitId.Eyes_Boy))
        );
        Assert.Equal(gems + 10, BalanceManager.instance.GetCurrency(CurrencyId.Gems));
        Assert.False(Paper.catalog_boys.CheckAlreadyBought(Paper.catalog_boys.FindOffer("Italy_boy")!));
    }
}
