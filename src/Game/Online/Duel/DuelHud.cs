namespace Kettlorum.Game.Online;

/// <summary>
/// Builds the HUD of a duel: the bars that show who is ahead, the clock below them, the player's combo, and a menu that
/// doesn't pause the game.
/// </summary>
static class DuelHud
{
    const float TrackWidth = 420;
    const float TrackHeight = 46;
    const float Level = 408;
    const float Face = 80;

    /// <summary>
    /// The width of the combo display. It's narrower than on other days, because the largest kitchens extend far down
    /// and their front row must stay visible.
    /// </summary>
    const float ComboWidth = 126;

    internal static void Build(SceneObject root)
    {
        root.Add(Anchored.ToAllEdges());
        var track = LevelHud.Held(root, "track", TrackWidth, TrackHeight, top: 8);
        track.Nine("bar", TrackWidth, TrackHeight);
        var own = BuildLeadBar(track, Frame.Own, "bar-sky", -1);
        var rival = BuildLeadBar(track, Frame.Rival, "bar-berry", 1);
        track.Picture(Pieces.Kit + "duel-mark", 44, y: 2).Add(new Mark(own));
        var corner = root.AddChild("corner");
        corner.Add(Anchored.ToAllEdges());
        var hud = new HudManagerVS
        {
            fab_messages = [.. LevelMessages.All, new("your-rival", HudMessageYourOP.Build)],
            leadbars = [new(own, DayKind.Today.Players[0]), new(rival, DayKind.Today.Players[1])],
            corner = corner,
            clock_color = Palette.Espresso,
            clock_crisis_color = Palette.Butter,
        };
        var clock = LevelHud.Held(root, "clock", 112, 40, top: 55);
        hud.clock_face = clock.Nine("timer", 112, 40);
        clock.Picture("clock", 46, -52);
        hud.txt_clock = clock.Read("", 23, 12, 1);
        var buttons = corner
            .Box()
            .Round("pause", () => hud.OnClick("pause-vs"), Tone.Yellow, 62)
            .Named("pause")
            .Anchor(right: 31, top: 10);
        if (PopupManager.instance.FindPopup(PopupId.Recipes) is not null)
            buttons
                .Round("recipes", () => hud.OnClick("recipes"), Tone.Lilac, 50)
                .Named("recipes")
                .Anchor(right: 37, top: 88);
        hud.hud_combo = LevelHud.Combo(
            LevelHud.Held(root, "hud-combo", ComboWidth, LevelHud.BarHeight, left: 70, bottom: 28)
        );
        root.Add(hud);
    }

    /// <param name="side">-1 for the left, 1 for the right.</param>
    static LeadBar BuildLeadBar(SceneObject track, Frame frame, string art, int side)
    {
        var level = track.Nine(art, width: Level / 2, height: 31, x: side * Level / 2, y: 1).Object;
        level.Pivot = new(side < 0 ? 0 : 1, .5f);
        var portrait = track.AddChild($"{frame}");
        portrait.Position = new(side * 238, -12);
        portrait.Scale = new(Face / 96);
        portrait.Add(new Portrait(frame));
        track.Picture("coin", 38, side * 300, 3);
        var align = side < 0 ? 1 : 0;
        var coins = track.Display("", 32, side * 325, 3, align);
        var name = track.Display("", 18, side * 283, -32, align).Fit(200);
        return track
            .AddChild("lead")
            .Add(
                new LeadBar
                {
                    txt_coins = coins,
                    txt_name = name,
                    img_selfie = portrait.GetRequired<Portrait>().Face,
                    bar = level,
                }
            );
    }

    /// <summary>Keeps the mark at the point where the two bars meet.</summary>
    sealed class Mark(LeadBar own) : Component
    {
        protected override void LateStep() => Object.X = own.bar!.Size.X - Level / 2;
    }
}
