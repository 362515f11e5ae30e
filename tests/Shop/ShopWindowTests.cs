using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Tests.Shop;

public class ShopWindowTests : ShopVisit
{
    static ShopWindow Shop => ShopWindow.instance;

    [Theory]
    [InlineData(
        "LevelMap",
        StageId.Usa,
        ShopCategoryId.Skills,
        ShopCategoryId.Skills,
        "Upgrades Outfits Skills Dance Valentine"
    )]
    [InlineData(
        "LevelMap",
        StageId.Usa,
        ShopCategoryId.Xmas,
        ShopCategoryId.Upgrades,
        "Upgrades Outfits Skills Dance Valentine"
    )] // The boat of another season.
    [InlineData(
        "StageMap",
        StageId.None,
        ShopCategoryId.Upgrades,
        ShopCategoryId.Outfits,
        "Outfits Skills Dance Valentine Packs"
    )] // In no cafe there is no machine.
    [InlineData("Game", StageId.Usa, ShopCategoryId.Upgrades, ShopCategoryId.None, "")]
    public void Every_visit_has_the_tabs_of_its_place(
        string scene,
        StageId cafe,
        ShopCategoryId wanted,
        ShopCategoryId opened,
        string tabs
    )
    {
        using var game = Enter(
            tab: wanted,
            prepare: () =>
            {
                Scenes.Define(scene, static _ => { });
                Scenes.Load(scene);
                LevelManager.instance.Stage = cafe;
            }
        );
        Assert.Equal(
            (opened, tabs),
            (
                Shop.current_tab_id,
                string.Join(
                    ' ',
                    Scenes.FindAll<ShopTab>().Where(static tab => tab.Object.Active).Select(static tab => tab.id)
                )
            )
        );
    }

    [Fact]
    public void A_press_turns_the_page_and_the_way_out_leads_back()
    {
        using var game = Enter();
        Assert.True(game.CanTap("upgrades/row-active/upgrade") && !game.CanTap("MoveSpeed/row/upgrade"));
        game.Tap("Skills");
        Assert.True(!game.CanTap("upgrades/row-active/upgrade") && game.CanTap("MoveSpeed/row/upgrade"));
        game.Tap("Skills");
        Assert.Equal(ShopCategoryId.Skills, Shop.current_tab_id);
        game.Tap("close");
        game.Play(1);
        Assert.Null(ShopWindow.Current);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_page_with_nothing_to_show_apologises()
    {
        using var game = Enter(tab: ShopCategoryId.Skills);
        Shop.GoToLastTab();
        game.Play(1);
        Assert.Equal(ShopCategoryId.Skills, Shop.current_tab_id);
        Assert.True(game.Sees("shelves are empty"));
    }

    [Fact]
    public void The_wardrobe_sends_nobody_to_a_capsule_machine_that_is_still_closed()
    {
        using var game = Enter(tab: ShopCategoryId.Outfits);
        Assert.False(
            DailyLoginManager.instance.IsUnlocked() || game.Sees("capsule machine"),
            string.Join(" | ", game.Texts)
        );
    }
}
