namespace Kettlorum.Game.Day;

/// <summary>
/// Builds the HUD of a day. The combo is at the lower left, everything else at the upper edge. Only the buttons block
/// the pointer, because the floor is behind the HUD.
/// </summary>
public static class LevelHud
{
    const float BarWidth = 350;
    const float PillHeight = 52;
    internal const float BarHeight = 42;

    const float ComboWidth = 264;

    /// <summary>How far panels at the upper edge slide to get out of sight.</summary>
    static readonly Vector2 aboveScreen = new(0, 250);

    /// <summary>How far panels at the lower edge slide to get out of sight.</summary>
    static readonly Vector2 belowScreen = new(0, -130);

    public static void Build(SceneObject root)
    {
        root.Add(Anchored.ToAllEdges());
        var hud = new HudManager { fab_messages = LevelMessages.All };
        Money(root, hud);
        RTFInGameBar.Build(root);
        hud.hud_clock = Clock(Held(root, "clock", 148, PillHeight, top: 19));
        var corner = root.AddChild("corner");
        corner.Add(Anchored.ToAllEdges());
        hud.corner = corner;
        Guests(Held(corner, "guests", 156, PillHeight, top: 20, right: 122), hud);
        var buttons = corner
            .Box()
            .Round("pause", () => hud.OnClick("pause"), Tone.Yellow, 72)
            .Named("pause")
            .Anchor(right: 20, top: 16);
        // The recipe book, if there is one in this level.
        if (PopupManager.instance.FindPopup(PopupId.Recipes) is not null)
            buttons
                .Round("recipes", () => hud.OnClick("recipes"), Tone.Lilac, 56)
                .Named("recipes")
                .Anchor(right: 28, top: 100);
        hud.hud_combo = Combo(Held(root, "hud-combo", ComboWidth, BarHeight, left: 70, bottom: 28));
        root.Add(hud);
    }

    /// <summary>
    /// Creates an object that keeps its distance from the edges of the window. A panel that slides must be a child of
    /// this object, because the object itself is held in its position.
    /// </summary>
    internal static SceneObject Held(
        SceneObject root,
        string name,
        float width,
        float height,
        float? left = null,
        float? right = null,
        float? top = null,
        float? bottom = null
    )
    {
        var holder = root.AddChild(name);
        holder.Size = new(width, height);
        holder.Add(
            new Anchored
            {
                Left = left,
                Right = right,
                Top = top,
                Bottom = bottom,
            }
        );
        return holder;
    }

    static void Money(SceneObject root, HudManager hud)
    {
        var place = Held(root, "money", BarWidth, BarHeight, left: 74, top: 22);
        var bar = place.Add(new Bar(place, BarKind.Butter, BarWidth, BarHeight));
        var emptyStars = Stars(place, Pieces.Kit + "star-empty");
        var fullStars = Stars(place, "star");
        var coin = place.Picture(CurrencyIcons.Of(DayKind.Today.Coins), 72, -24 - BarWidth / 2);
        hud.blob_coin = coin.Add(
            new UiEffectBlob
            {
                blob_awake_delay = -1,
                blob_duration = .2f,
                blob_vibration = 2,
            }
        );
        hud.hud_coin = place.Add(
            new HudCoinsBar
            {
                fillBar = bar,
                goalMark = place.AddChild("goal mark", BuildMark),
                stars_on = fullStars,
                stars_off = emptyStars,
                digits = place.Digits(29, 16 - BarWidth / 2, align: 0),
                goal = place.Display("", 19, y: -2, align: 0),
                check = coin.Picture(Pieces.Kit + "check", 30, 20, -20).Add<Group>(),
            }
        );
    }

    static void BuildMark(SceneObject mark)
    {
        mark.Size = new(4, BarHeight * .6f);
        mark.Add(new Fill(Palette.Paper));
    }

    static Group[] Stars(SceneObject place, string picture) =>
        [
            .. Enumerable
                .Range(0, HudCoinsBar.MAX_STARS)
                .Select(_ => place.Picture(picture, 42, y: -BarHeight / 2).Add<Group>()),
        ];

    static HudClock Clock(SceneObject place)
    {
        var panel = place.AddChild("panel");
        return panel.Add(
            new HudClock
            {
                Panel = panel.Add(new HudPanel(aboveScreen)),
                Face = panel.Nine("timer", 148, PillHeight),
                hud_clock_ico = panel.Picture("clock", 62, -66, 2),
                hud_clock_text = panel.Digits(29, 14, 2, lettering: Lettering.Reading),
            }
        );
    }

    static void Guests(SceneObject place, HudManager hud)
    {
        var panel = place.AddChild("panel");
        hud.hud_customer = panel.Add(new HudPanel(aboveScreen));
        panel.Nine("currency", 156, PillHeight);
        panel.Picture("customer", 58, -68, 3);
        hud.hud_customers_text = panel.Digits(27, 16, 3);
    }

    /// <param name="place">
    /// The object on which the bar is built. The bar gets the same width, and the number is shown beside it.
    /// </param>
    internal static HudCombo Combo(SceneObject place)
    {
        var panel = place.AddChild("panel");
        var width = place.Size.X;
        panel.Add(new HudPanel(belowScreen));
        var bar = panel.Add(new Bar(panel, BarKind.Berry, width, BarHeight));
        panel.Picture("lightning", 74, -18 - width / 2);
        panel.Display("hud_combo", 21, 26 - width / 2, align: 0);
        var count = panel.Digits(46, width / 2 + 44, tint: Palette.Butter);
        var blob = count.Object.Add(
            new UiEffectBlob
            {
                blob_awake_delay = -1,
                blob_duration = .25f,
                blob_vibration = 2,
            }
        );
        return panel.Add(
            new HudCombo
            {
                fill = bar,
                t = count,
                blob = blob,
            }
        );
    }
}
