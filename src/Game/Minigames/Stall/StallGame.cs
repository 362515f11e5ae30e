namespace Kettlorum.Game.Minigames;

/// <summary>A game under the stall's awning. Its name and its time stand in the upper left corner while it is played.</summary>
public abstract class StallGame : PopupMiniGame
{
    SceneObject page = null!;

    /// <summary>Its name, on the title page and while it is played.</summary>
    readonly List<Label> titles = [];

    /// <summary>Lies over the game: rules, or what may be won. Null while nothing does.</summary>
    SceneObject? sheet;

    /// <summary>What the title page shows.</summary>
    private protected abstract Stall Stall { get; }

    /// <summary>Puts the game together, between the two lines of the corner and the tokens.</summary>
    private protected abstract MiniGameWindows BuildTable(SceneObject page);

    private protected sealed override IGameFront BuildFront(SceneObject front)
    {
        var built = StallFront.Build(front, Entry, Stall, OnClick);
        titles.Add(built.Title);
        return built;
    }

    private protected sealed override MiniGameWindows BuildGame(SceneObject page)
    {
        this.page = page;
        // It stays when the awning has rolled up.
        Object.Find("floor")!.Child("ground").Add(new Backdrop(Stall.Ground));
        var window = BuildTable(page);
        page.Box()
            .Title(new(Entry.Title), 30)
            .Keep(out Label title)
            .Tie(left: 33, top: 38)
            .Countdown("", 132)
            .Tie(left: 33, top: 72)
            .Keep(out Label time);
        // Beside it hangs what is to be won.
        title.Fit(350);
        titles.Add(title);
        window.time_left = time;
        return window;
    }

    /// <summary>The same game under another name.</summary>
    private protected void Rename(Words name) => titles.ForEach(title => title.Words = name);

    /// <summary>The rules once more, over the game.</summary>
    private protected void ShowRules()
    {
        if (ShowSheet(584, "game_rules_title") is { } panel)
            StallRules.Fill(panel, Stall, 222);
    }

    /// <summary>Lays something over the game that the player puts away. Null when there is something already, or no time for it now.</summary>
    private protected Panel? ShowSheet(float width, string title)
    {
        if (sheet is not null || !miniGameWindows.CanScape)
            return null;
        SoundManager.instance.PlayFx("ui-click");
        sheet = page.Child("sheet");
        return sheet.Popup(width).Ribbon(new(title)).Close(HideSheet);
    }

    void HideSheet()
    {
        SoundManager.instance.PlayFx("ui-click");
        sheet?.Destroy();
        sheet = null;
    }

    /// <summary>The back key puts away what lies over the game first.</summary>
    public override void OnClick(string id)
    {
        if (id == exit_id && sheet is not null)
            HideSheet();
        else
            base.OnClick(id);
    }
}
