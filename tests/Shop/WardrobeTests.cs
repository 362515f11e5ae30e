using static Kettlorum.Game.OutfitManager;

namespace Kettlorum.Tests;

/// <summary>The player looks into his wardrobe.</summary>
public class WardrobeTests : MapEvening
{
    static void Win(string name) => new PopupClaimOutfitPrize(OutfitManager.instance.GetItemSelection(name)!).Give();
    static string Worn(OutfitId slot) => OutfitManager.instance.GetItem(slot)!.GetSelection()!.name;

    void Open(ShopWindow.ShopCategoryId page = ShopWindow.ShopCategoryId.Outfits)
    {
        PopupManager.instance.ShowPopup(PopupId.Shop, popup => popup!.Below<ShopWindow>()!.default_category = page);
        game.PlayUntil(static () => Sees<PopupShop>(), what: "the wardrobe");
    }

    [Fact]
    public void What_was_won_can_be_put_on_and_is_still_worn_tomorrow()
    {
        Win("hat_girl_tiara");
        Open();
        Assert.False(game.CanTap("hat_girl_tiara"));
        game.Tap("kinds/Hat");
        game.Tap("hat_girl_tiara");
        Assert.False(game.CanTap("hat_girl_witch")); // It is still in the machine.
        game.Tap("close");
        game.Play(1);
        Assert.Equal(("hat_girl_tiara", "hat_girl_tiara"), (Worn(OutfitId.Hat_Girl), Disk.Written[^1]["0__Hat_Girl"]));
        Assert.Equal(2, OutfitManager.instance.GetSkillValues(forPreview: false)[SkillId.Negotiation]);
    }

    [Fact]
    public void New_things_are_counted_until_the_player_has_seen_them()
    {
        foreach (var hat in new[] { "hat_girl_tiara", "hat_girl_lid", "hat_girl_frill" }) Win(hat);
        Open();
        Assert.Contains("3", game.Texts);
        game.Tap("kinds/Hat");
        game.Frame();
        Assert.DoesNotContain("3", game.Texts);
    }

    [Fact]
    public void Who_comes_back_from_the_capsule_machine_finds_what_he_has_won()
    {
        Open();
        game.Tap("panel/capsules/button/child/gacha");
        game.PlayUntil(static () => Sees<PopupGachaGame>(), what: "the capsule machine");
        Win("suit_girl_apron");
        game.Tap("ways/close");
        game.PlayUntil(() => game.CanTap("suit_girl_apron"), what: "the new suit");
    }

    [Fact]
    public void A_suit_that_was_lent_leaves_the_wardrobe_when_its_time_is_over()
    {
        Assert.True(OutfitManager.instance.TryRent(out var slot, out var suit, 1, 0, 0, 0, seed: 1));
        Open();
        game.Tap(suit);
        Assert.Equal(suit, Worn(slot));
        OutfitManager.instance.OnRentExpired("RELEASE_SKIN");
        game.Frame();
        Assert.False(game.CanTap(suit));
        Assert.Equal("suit_girl_default", Worn(slot));
    }

    [Fact]
    public void A_dance_that_was_won_becomes_the_cooks_favourite()
    {
        new PopupClaimDancePrize(DanceManager.instance.Dances.GetSelection("dance_disco")!).Give();
        Open(ShopWindow.ShopCategoryId.Dance);
        Assert.False(game.CanTap("dance_star"));
        game.Tap("dance_disco");
        SaveManager.instance.Load(0);
        Assert.Equal((3, "dance_disco"), (DanceManager.instance.Favourite.victory_pose, Disk.Written[^1]["0__Dance"]));
    }

    [Fact]
    public void The_other_cook_has_clothes_of_his_own()
    {
        Win("suit_boy_apron");
        Open();
        Assert.True(game.Sees("hangs in his wardrobe"));
        game.Tap("gender");
        game.Tap("suit_boy_apron");
        Assert.Equal(("suit_boy_apron", "Male"), (Worn(OutfitId.Suits_Boy), Disk.Written[^1]["0_gender"]));
    }
}
