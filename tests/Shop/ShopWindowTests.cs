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
    )] // The market boat, outside its season.
    [InlineData(
        "StageMap",
        StageId.None,
        ShopCategoryId.Upgrades,
        ShopCategoryId.Outfits,
        "Outfits Skills Dance Valentine Packs"
    )] // Without a cafe, there are no machines to upgrade.
    [InlineData("Game", StageId.Usa, ShopCategoryId.Upgrades, ShopCategoryId.None, "")]
    public void Shop_has_the_tabs_that_belong_to_the_scene_and_opens_the_requested_one(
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
    public void Tab_changes_the_page_and_the_close_button_closes_the_shop()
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
    public void Shop_tab_with_nothing_to_show_apologises_and_is_not_opened()
    {
        using var game = Enter(tab: ShopCategoryId.Skills);
        Shop.GoToLastTab();
        game.Play(1);
        Assert.Equal(ShopCategoryId.Skills, Shop.current_tab_id);
        Assert.True(game.Sees("shelves are empty"));
    }

    [Fact]
    public void Wardrobe_does_not_mention_the_capsule_machine_while_that_is_locked()
    {
        using var game = Enter(tab: ShopCategoryId.Outfits);
        Assert.False(
            DailyLoginManager.instance.IsUnlocked() || game.Sees("capsule machine"),
            string.Join(" | ", game.Texts)
        );
    }
}
