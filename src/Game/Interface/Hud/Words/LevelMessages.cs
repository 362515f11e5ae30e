namespace Kettlorum.Game;

/// <summary>The messages of a day, on their signs.</summary>
static class LevelMessages
{
    internal static GenericHudManager.HudMessageDTO[] All { get; } =
    [
        Sign("ready", "plate-ready"), Sign("go", "plate-go"), Sign("complete", "plate-do-it"), Sign("bad", "plate-time-up"),
        new("fast-level", FastLevel), new("gift-recipe", GiftWindow.Build),
    ];

    static GenericHudManager.HudMessageDTO Sign(string name, string plate) => new(name, root =>
    {
        var flash = Flash(root);
        var word = root.Picture($"mark/{plate}");
        word.Child("words").Add(new Sprite(Pictures.Plain)).Object.Add(new BitmapPlacer { place_name = name });
        root.Add(new HudMessage { img_flash = flash, img_word = word.Need<Sprite>() });
    });

    static Sprite Flash(SceneObject root) => root.Picture(Pieces.Kit + "rays", 620).Need<Sprite>();

    static void FastLevel(SceneObject root)
    {
        var flash = Flash(root);
        var word = root.Display("hud_fast_level", 60);
        word.Dances = true;
        root.Add(new HudMessage2 { img_flash = flash, img_word = word });
    }
}
