namespace Kettlorum.Game.Minigames;

/// <summary>
/// A token game whose title page looks like the stall. During the game, its name and the time left are in the upper
/// left corner.
/// </summary>
public abstract class StallGame : PopupMiniGame
{
    SceneObject page = null!;

    /// <summary>The labels with the game's name: one on the title page, and one beside the game.</summary>
    readonly List<Label> titles = [];

    /// <summary>A panel that covers the game, with the rules or the possible prizes. Null if there is none.</summary>
    SceneObject? overlay;

    /// <summary>The contents of the title page.</summary>
    private protected abstract Stall Stall { get; }

    /// <summary>
    /// Builds the game itself. It has to leave room for the name and the time in the upper left corner, and for the
    /// tokens.
    /// </summary>
    private protected abstract MiniGameWindows BuildTable(SceneObject page);

    private protected sealed override IGameFront BuildFront(SceneObject front)
    {
        var stallFront = StallFront.Build(front, Entry, Stall, OnClick);
        titles.Add(stallFront.Title);
        return stallFront;
    }

    private protected sealed override MiniGameWindows BuildGame(SceneObject page)
    {
        this.page = page;
        // The background stays when the title page has gone.
        Object.Find("floor")!.AddChild("ground").Add(new Backdrop(Stall.Ground));
        var window = BuildTable(page);
        page.Box()
            .Title(new(Entry.Title), 30)
            .Get(out Label title)
            .Anchor(left: 33, top: 38)
            .Countdown("", 132)
            .Anchor(left: 33, top: 72)
            .Get(out Label time);
        // The prizes are beside the name, so the name mustn't get too wide.
        title.Fit(350);
        titles.Add(title);
        window.time_left = time;
        return window;
    }

    private protected void Rename(Words name) => titles.ForEach(title => title.Words = name);

    /// <summary>Shows the rules again, on top of the game.</summary>
    private protected void ShowRules()
    {
        if (ShowPanel(584, "game_rules_title") is { } panel)
            StallRules.Fill(panel, Stall, 222);
    }

    /// <summary>
    /// Covers the game with a panel that the player can close. Returns null if there is one already, or if the game
    /// can't be interrupted at the moment.
    /// </summary>
    private protected Panel? ShowPanel(float width, string title)
    {
        if (overlay is not null || !miniGameWindows.CanScape)
            return null;
        SoundManager.instance.PlayFx("ui-click");
        overlay = page.AddChild("sheet");
        return overlay.Popup(width).Ribbon(new(title)).Close(HideOverlay);
    }

    void HideOverlay()
    {
        SoundManager.instance.PlayFx("ui-click");
        overlay?.Destroy();
        overlay = null;
    }

    /// <summary>If a panel covers the game, the back key closes only that panel.</summary>
    public override void OnClick(string id)
    {
        if (id == exit_id && overlay is not null)
            HideOverlay();
        else
            base.OnClick(id);
    }
}
