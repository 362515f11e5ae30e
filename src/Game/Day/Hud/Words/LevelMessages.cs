namespace Kettlorum.Game.Day;

/// <summary>The messages of a day, and the sign that each of them is written on.</summary>
static class LevelMessages
{
    internal static GenericHudManager.HudMessageDTO[] All { get; } =
    [
        Sign("ready", "plate-ready"),
        Sign("go", "plate-go"),
        Sign("complete", "plate-do-it"),
        Sign("bad", "plate-time-up"),
        Sign("rule-broken", "plate-closed"),
        new("fast-level", FastLevel),
        new("gift-recipe", GiftWindow.Build),
    ];

    /// <summary>
    /// The messages of the coffee game, a bonus game before some days. Its "complete" has another text, because the day
    /// itself isn't over yet.
    /// </summary>
    internal static GenericHudManager.HudMessageDTO[] OfBonus { get; } =
    [Sign("level-bonus", "plate-bonus"), Sign("go", "plate-go"), Sign("complete", "plate-do-it", "bonus-complete")];

    static GenericHudManager.HudMessageDTO Sign(string name, string plate, string? words = null) =>
        new(
            name,
            root =>
            {
                var flash = Flash(root);
                var word = root.Picture($"mark/{plate}").GetRequired<Sprite>();
                // The text is centred on the drawing's origin. The middle of the drawing isn't the middle of the sign,
                // because decorations such as spoons stick out of it.
                Write(word.Object, words ?? name).Object.Position =
                    (word.Picture.Origin - new Vector2(.5f)) * word.Picture.Size;
                root.Add(new HudMessage { img_flash = flash, img_word = word });
            }
        );

    static Sprite Write(SceneObject parent, string name)
    {
        var words = parent.AddChild("words");
        words.Add(new BitmapPlacer { place_name = name });
        return words.Add(new Sprite(Pictures.Plain));
    }

    /// <remarks>
    /// Other screens have twelve rays. At the speed of a message, these would flicker six times a second, which can
    /// trigger seizures. Five rays flicker less than three times a second.
    /// </remarks>
    static Sprite Flash(SceneObject root) => root.Picture(Pieces.Kit + "rays-wide", 620).GetRequired<Sprite>();

    static void FastLevel(SceneObject root)
    {
        var flash = Flash(root);
        var word = root.Display("hud_fast_level", 54).Fit(370);
        word.Dances = true;
        // The sign is a child of the letters, so that it moves with them. The sort group keeps it behind them.
        word.Object.Add<SortGroup>();
        word.Object.Picture("mark/plate-rush").GetRequired<Sprite>().SortOrder = -1;
        root.Add(new HudMessage2 { img_flash = flash, img_word = word });
    }
}
