using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Tests.Shop;

/// <summary>Something to wear is looked at before it is paid.</summary>
public class OutfitDescriptionTests : ShopVisit
{
    const string Suit = "suit_boy_churro";

    static int bought;

    static TestGame Look(float gems, bool locked = false)
    {
        bought = 0;
        var game = Enter(gems: gems, tab: ShopWindow.ShopCategoryId.Outfits);
        PopupManager.instance.ShowPopup(
            PopupId.OutfitDescription,
            popup =>
            {
                var mirror = popup!.Need<PopupOutfitDescription>();
                mirror.SetOutfit(OutfitId.Suits_Boy, Suit);
                mirror.SetData(Suit, locked, new(CurrencyId.Gems, 30), static () => bought++);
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
    public void It_is_sold_to_whoever_wants_it_and_can_pay(float gems, bool locked, string click, int sold)
    {
        var game = Look(gems, locked);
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
    public void Who_asks_what_a_suit_helps_with_is_told_and_can_still_buy_it()
    {
        var game = Look(gems: 30);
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
    public void The_cook_turns_round_and_goes_on_in_his_own_clothes()
    {
        var game = Look(gems: 0);
        var cook = Scenes.FindAll<PlayerFaceShop>().Single(face => face.outfit_id == Suit);
        var before = cook.direction;
        game.Tap("rotate");
        Assert.NotEqual(before, cook.direction);
        game.Tap("no");
        game.Play(1);
        Assert.NotEqual(Suit, OutfitManager.instance.GetItem(OutfitId.Suits_Boy)!.GetSelection()!.name);
    }
}
