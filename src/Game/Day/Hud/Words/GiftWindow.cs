namespace Kettlorum.Game.Day;

/// <summary>Builds the window that presents the gift of the day.</summary>
static class GiftWindow
{
    const float Middle = 60;

    internal static void Build(SceneObject root)
    {
        // In front of the HUD, which is at the edges of the screen.
        root.Add(new SortGroup { SortOrder = InterfaceOrder.Gifts });
        root.DimScreen(forReward: true);
        var flash = Rays(root, 900);
        var flash2 = Rays(root, 620);
        var glow = root.AddChild("glow");
        glow.Y = Middle;
        var glows = new[] { Shine(glow), Shine(glow) };
        var item = root.Picture("gift", 200, y: Middle).GetRequired<Sprite>();
        var title = root.AddChild("title");
        title.Y = 262;
        title.Add(new Sprite(Pictures.Plain));
        var name = root.Display("", 40, y: Middle - 170);
        var row = root.AddChild("recipe");
        row.Y = -205;
        row.Add(
            new RowLayout
            {
                Spacing = HudMessageGiftRecipe.StepGap,
                FitsWidth = true,
                FitsHeight = true,
            }
        );
        root.Box()
            .Next("btn_take", () => root.GetRequired<HudMessageGiftRecipe>().OnClick("close"), icon: "gift", height: 76)
            .PressableAtOnce()
            .Named("close")
            .Get(out SceneObject exit)
            .Anchor(right: 32, bottom: 28);
        root.Add(
            new HudMessageGiftRecipe
            {
                cg = root.GetRequired<Group>(),
                rt_title = title.Add(new BitmapPlacer()),
                rt_flash = flash,
                rt_flash2 = flash2,
                img_item = item,
                glow = glow,
                glows = glows,
                txt_name = name,
                cg_name = name.Object.Add<Group>(),
                rt_box_recipe = row,
                btn_exit = exit,
                sprite_arrow = Pictures.Get("interface/icons/arrow"),
                sprite_equals = Sign("="),
            }
        );
    }

    static SceneObject Rays(SceneObject root, float size) => root.Picture(Pieces.Kit + "rays", size, y: Middle);

    static Sprite Shine(SceneObject glow)
    {
        var shine = glow.AddChild("shine")
            .Add(new Sprite(Pictures.Plain) { Glow = true, Tint = Color.White.Fade(.3f) });
        shine.Object.Active = false;
        return shine;
    }

    static Picture Sign(string sign) =>
        new Label
        {
            Text = sign,
            Lettering = Lettering.Display,
            LetterSize = 64,
            Tint = Color.White,
        }.ToPicture(12, new(200));
}
