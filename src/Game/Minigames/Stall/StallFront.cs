namespace Kettlorum.Game.Minigames;

/// <summary>
/// The title page of most token games. It looks like a stall, with an awning, a counter, and a board with the rules
/// between them. When the player starts the game, it moves out of the way.
/// </summary>
sealed class StallFront : Component, IGameFront
{
    const float BoardWidth = 584;
    const float BoardHeight = 296;
    const float RollSeconds = .5f;
    const float Sway = 1;
    const float SwaySeconds = 3;

    SceneObject awning = null!;
    SceneObject counter = null!;

    public SwitchScreen Pages { get; private set; } = null!;
    public Label TimeLeft { get; private set; } = null!;

    internal Label Title { get; private set; } = null!;

    public float OpenSeconds => RollSeconds;

    internal static StallFront Build(
        SceneObject page,
        MiniGameManager.MiniGameDTO game,
        Stall stall,
        Action<string> click
    )
    {
        var front = page.Add(new StallFront());
        front.BuildCounter(game, stall, click);
        front.BuildAwning(game, stall, click);
        return front;
    }

    void BuildCounter(MiniGameManager.MiniGameDTO game, Stall stall, Action<string> click)
    {
        counter = Object.AddChild("counter");
        counter.Add(new Anchored { Bottom = -92 });
        counter.Size = new(0, 240);
        counter.Art("interface/games/counter", game.Look);
        // The display's coordinates are relative to the middle of a window of the default height.
        counter.AddChild("display", stall.Display, new(0, 292));
        counter
            .Box()
            .Next("game_play", () => click(PopupMiniGame.Play), width: 260)
            .Named(PopupMiniGame.Play)
            .At(0, 46);
    }

    void BuildAwning(MiniGameManager.MiniGameDTO game, Stall stall, Action<string> click)
    {
        awning = Object.AddChild("awning");
        BuildBoard(awning.AddChild("board"), stall);
        var stripes = awning.AddChild("stripes");
        stripes.Size = new(0, 168);
        stripes.Add(new Anchored { Top = -22 });
        stripes.Art("interface/games/awning", game.Look);
        awning
            .Box()
            .Title(new(game.Title), 53)
            .Get(out Label title)
            .Anchor(top: 62)
            .Countdown("", 150)
            .Anchor(left: 33, top: 20)
            .Get(out Label time)
            .Round(Pieces.Kit + "close", () => click("close"), Tone.Red, 60)
            .Named("close")
            .Anchor(right: 31, top: 79);
        Title = title;
        TimeLeft = time;
    }

    void BuildBoard(SceneObject board, Stall stall)
    {
        board.Y = 180;
        foreach (var side in new[] { -219, 219 })
            board.Art("interface/games/rope", at: new(side, -8));
        Pages = StallRules.Fill(Panel.Build(board, BoardWidth, BoardHeight, new(0, -178)), stall, BoardHeight - 74);
        board.Rotation = -Sway / 2;
        board.RotateTo(Sway / 2, SwaySeconds).WithEase(Ease.InOutSine).Loop(yoyo: true).InRealTime();
    }

    /// <summary>Moves the awning up together with the board, and the counter down.</summary>
    public void Open()
    {
        awning.MoveBy(new(0, View.Size.Y), RollSeconds).WithEase(Ease.InQuad).InRealTime();
        counter.MoveBy(new(0, -400), RollSeconds).WithEase(Ease.InQuad).InRealTime().Then(() => Object.Active = false);
    }
}
