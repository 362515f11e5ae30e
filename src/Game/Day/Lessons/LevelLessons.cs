namespace Kettlorum.Game.Day;

/// <summary>Builds everything that lessons need in the scene of a level.</summary>
public static class LevelLessons
{
    const float PanelX = -250;

    /// <summary>
    /// Builds the lessons. This must happen after the HUD is built, because the hands are drawn in front of it.
    /// </summary>
    public static void Build(SceneObject root)
    {
        var darkness = root.AddChild("darkness");
        // In front of the floor and its guests, but behind the HUD, so that the player can always pause.
        darkness.Add(new Darkness(Palette.Dim.Fade(Palette.PopupDim)) { Layer = "Ui", SortOrder = 10 });
        var steps = root.AddChild("steps");
        steps.Position = LevelFloor.FirstCell;
        var panel = root.AddChild("host");
        var host = HostPanel.Build(panel);
        var hud = panel.Add(new HudTuto { admin_face = host.Face });
        panel.Position = new(PanelX, hud.bot_hide_pos);
        var skip = panel.AddChild("skip");
        var skipAll = root.AddChild("skip-all");
        darkness.Active = panel.Active = skip.Active = skipAll.Active = false;
        var manager = DayKind.Today.MakeTutorialManager();
        // Bots don't get any lessons.
        manager.is_help_enabled = DayKind.Today.Players.Contains(OmniPlayer.Human);
        manager.tuto_cont = steps;
        manager.tuto_hud = hud;
        manager.bubble_txt = host.Text;
        manager.bubble_cg = host.Bubble;
        manager.btn_skip = skip;
        manager.btn_skip_all = skipAll;
        manager.laca = darkness;
        root.Add(manager);
        Skip(skip, panel.Size, manager);
        SkipAll(skipAll, manager);
    }

    static void Skip(SceneObject skip, Vector2 panel, TutorialManager manager)
    {
        skip.Position = new(panel.X / 2 - 12, -24);
        skip.Picture("arrow", 46);
        skip.Add(new UiEffectBlob { blob_awake_delay = -1, blob_interval = new(1, 1) });
        skip.Add(new TutoButtonSkip { tutorial_manager = manager });
    }

    static void SkipAll(SceneObject skip, TutorialManager manager)
    {
        skip.Add(Anchored.ToAllEdges());
        TutoTriSkipAll? control = null;
        skip.Box()
            .Button("tuto_skip_all", () => control?.SkipAll(), icon: "fast-forward")
            .Named("skip-lesson")
            .Anchor(right: 20, bottom: 24)
            .Get(out SceneObject button);
        control = skip.Add(new TutoTriSkipAll { tutorial_manager = manager, arrow = button.Children[0] });
    }
}
