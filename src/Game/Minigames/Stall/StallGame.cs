namespace Kettlorum.Game;

/// <summary>A game under the stall's awning. Its name and its time stand in the upper left corner while it is played.</summary>
public abstract class StallGame : PopupMiniGame
{
    /// <summary>What the title page shows.</summary>
    private protected abstract Stall Stall { get; }

    /// <summary>Puts the game together, between the two lines of the corner and the tokens.</summary>
    private protected abstract MiniGameWindows BuildTable(SceneObject page);

    private protected sealed override IGameFront BuildFront(SceneObject front) => StallFront.Build(front, Entry, Stall, OnClick);

    private protected sealed override MiniGameWindows BuildGame(SceneObject page)
    {
        // It stays when the awning has rolled up.
        Object.Find("floor")!.Child("ground").Add(new Backdrop(Stall.Ground));
        var window = BuildTable(page);
        page.Box()
            .Title(new(Entry.Title), 30).Tie(left: 33, top: 38)
            .Countdown("", 132).Tie(left: 33, top: 72).Keep(out Label time);
        window.time_left = time;
        return window;
    }
}
