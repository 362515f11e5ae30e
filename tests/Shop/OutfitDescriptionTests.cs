using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Tests.Shop;

/// <summary>The popup that shows clothes on the cook before they are bought.</summary>
public class OutfitDescriptionTests : ShopVisit
{
    const string Suit = "suit_boy_churro";

    static int bought;

    static TestGame OpenPreview(float gems, bool locked = false)
    {
        bought = 0;
        var game = Enter(gems: gems, tab: ShopWindow.ShopCategoryId.Outfits);
        PopupManager.instance.ShowPopup(
            PopupId.OutfitDescription,
            popup =>
            {
                var preview = popup!.GetRequired<PopupOutfitDescription>();
                preview.SetOutfit(OutfitId.Suits_Boy, Suit);
                preview.SetData(Suit, locked, new(CurrencyId.Gems, 30), static () => bought++);
            }
        );
        game.PlayUntil(() => game.CanTap("no"), what: "the mirror");
        return game;
    }

    [Theory]
    [InlineData(30, false, "yes", 1)]
    [InlineData(30, false, "no", 0)]
    [InlineData(30, true, "yes", 0)]
    [InlineData(29, false, "yes", 0)]
    public void Clothes_are_sold_only_if_confirmed_unlocked_and_affordable(
        float gems,
        bool locked,
        string click,
        int sold
    )
    {
        var game = OpenPreview(gems, locked);
        if (!locked)
            game.Tap(click);
        else
            Assert.False(game.CanTap(click));
        game.Play(1);
        Assert.Equal(sold, bought);
        if (!locked)
            Assert.False(Sees<PopupOutfitDescription>());
    }

    [Fact]
    public void Suit_can_still_be_bought_after_looking_at_its_skills()
    {
        var game = OpenPreview(gems: 30);
        Assert.False(game.Sees("Quick Hands"));
        game.Tap("effects");
        game.PlayUntil(() => game.CanTap("seen"), what: "the skills");
        Assert.True(game.Sees("Quick Hands") && game.Sees("Sweet Talk"));
        Assert.False(game.CanTap("yes"));
        game.Tap("seen");
        game.PlayUntil(() => game.CanTap("yes"), what: "the mirror again");
        Assert.Equal(30, Money.Gems);
        Assert.Single(Scenes.FindAll<PlayerFaceShop>(), static face => face.outfit_id == Suit);
        game.Tap("yes");
        Assert.Equal(1, bought);
    }

    [Fact]
    public void Cook_in_the_preview_can_be_turned_and_keeps_the_clothes_worn_before()
    {
        var game = OpenPreview(gems: 0);
        var cook = Scenes.FindAll<PlayerFaceShop>().Single(face => face.outfit_id == Suit);
        var before = cook.direction;
        game.Tap("rotate");
        Assert.NotEqual(before, cook.direction);
        game.Tap("no");
        game.Play(1);
        Assert.NotEqual(Suit, OutfitManager.instance.GetItem(OutfitId.Suits_Boy)!.GetSelection()!.name);
    }
}
