namespace Kettlorum.Game.Minigames;

/// <summary>The popup of the merge game. The toy box is closed at first, with the rules beside it.</summary>
public sealed class PopupMergeGame : PopupMiniGame
{
    protected override MiniGame Game => MiniGame.MergeGame;

    private protected override IGameFront BuildFront(SceneObject front) => MergeFront.Build(front, Entry, OnClick);

    private protected override MiniGameWindows BuildGame(SceneObject page)
    {
        Object.Find("floor")!.AddChild("room").Add(new Backdrop("merge/room"));
        return page.Add(new MergeMiniGameWindow());
    }
}

/// <summary>The title page of the merge game: the closed toy box, and the pot, which hops impatiently.</summary>
sealed class MergeFront : Component, IGameFront
{
    const float Side = 265;
    const float RuleWidth = 372;
    const float GrowSeconds = .35f;
    const float FadeSeconds = .25f;
    const float BoxScale = .76f;
    const float ShutSeconds = .25f;
    const float SwingSeconds = .35f;

    /// <summary>How far the hinge of a closed door is from the middle of the box.</summary>
    const float Hinge = 218;

    /// <summary>How far the hinge of an open door is from the middle of the box.</summary>
    const float WingHinge = 224;

    SceneObject box = null!;
    SceneObject menu = null!;

    /// <summary>
    /// The outside and the inside of each door. The outside is visible while it's closed, the inside when it's open.
    /// </summary>
    readonly List<(SceneObject Door, SceneObject Wing)> doors = [];

    public SwitchScreen Pages { get; private set; } = null!;
    public Label TimeLeft { get; private set; } = null!;
    public float OpenSeconds => ShutSeconds + SwingSeconds + FadeSeconds;

    internal static MergeFront Build(SceneObject page, MiniGameManager.MiniGameDTO game, Action<string> click)
    {
        var front = page.Add(
            new MergeFront
            {
                box = page.AddChild("box", static _ => { }, new(-337, -55)),
                menu = page.AddChild("beside"),
            }
        );
        front.BuildBox();
        front.box.Scale = new(BoxScale);
        front.box.Rotation = 2;
        front.BuildMenu(game, click);
        // The token and gem bars are inside the box, so they're hidden here.
        page.Add(
            new HudBalanceOverrider
            {
                sorting_order = HudBalanceOverrider.NoOrder,
                canvas_visibility = HudBalanceOverrider.OverrideMode.Hide,
            }
        );
        return front;
    }

    void BuildBox()
    {
        box.Picture("merge/toybox-body");
        BuildDoor(-1, "tea/kettle", "bakery/muffin");
        BuildDoor(1, "garden/bee", "coffee/cup");
        foreach (var (toy, x) in new[] { ("teddy", -119), ("drum", 3), ("duck", 121) })
            box.Picture($"merge/toys/{toy}", 94, x, 355);
    }

    /// <summary>
    /// Builds a door. The right door is a mirror image of the left one, except for what's painted on it.
    /// </summary>
    void BuildDoor(int side, string above, string below)
    {
        var wing = box.AddChild(
            "wing",
            wing => wing.Picture("merge/toybox-wing", 0, -172.5f, 5),
            new(side * WingHinge, 0)
        );
        var door = box.AddChild(
            "door",
            door =>
            {
                door.Picture("merge/toybox-door", 0, 107);
                foreach (var (picture, y) in new[] { (above, 148), (below, -135) })
                    door.Picture($"merge/{picture}", 120, 108, y).Scale = new(-side, 1);
            },
            new(side * Hinge, 0)
        );
        wing.Scale = new(0, 1);
        door.Scale = new(-side, 1);
        doors.Add((door, wing));
    }

    void BuildMenu(MiniGameManager.MiniGameDTO game, Action<string> click)
    {
        var pot = menu.Picture("merge/pot", 214, -107, -152);
        pot.MoveBy(new(0, 8), .35f).WithEase(Ease.InOutSine).Loop(yoyo: true).InRealTime();
        menu.Picture("merge/toys/marble", 50, -507, -292);
        menu.Picture("merge/toys/top", 62, -229, -284).Rotation = -16;
        SceneObject strip = null!,
            viewport = null!,
            previousButton = null!,
            nextButton = null!;
        Panel
            .Build(menu, 424, 320, new(Side, 34))
            .Piece(
                "rules",
                RuleWidth - 20,
                222,
                place =>
                {
                    viewport = place;
                    place.Add<ClipGroup>();
                    strip = place.AddChild("strip");
                    foreach (var (i, (picture, text)) in MergeRules.All.Index())
                        MergeRules.Put(
                            strip.AddChild($"rule {i + 1}"),
                            picture,
                            text,
                            new(i * RuleWidth, 10),
                            RuleWidth - 60
                        );
                }
            )
            .Dots(MergeRules.All.Length)
            .Get(out PageDots dots);
        menu.Box()
            .Title(new(game.Title), 46)
            .At(Side - 12, 240)
            .Get(out Label title)
            .Round("arrow", () => Pages.GoToNextScreen(-1), size: 60)
            .Named("back")
            .At(Side - 216, 34)
            .Get(out previousButton)
            .Round("arrow", () => Pages.GoToNextScreen(1), size: 60)
            .Named("on")
            .At(Side + 216, 34)
            .Get(out nextButton)
            .Countdown("", 140)
            .At(Side, -166)
            .Get(out Label time)
            .Next("merge_play", () => click(PopupMiniGame.Play), width: 280)
            .Named(PopupMiniGame.Play)
            .At(Side, -238)
            .Round(Pieces.Kit + "close", () => click("close"), Tone.Red, 56)
            .Named("close")
            .At(515, 272);
        // Leaves room for the close button.
        title.Fit(430);
        previousButton.Scale = new(-1, 1);
        TimeLeft = time;
        Pages = menu.Add(
            new SwitchScreen
            {
                cont_screens = strip,
                ScreenSize = RuleWidth,
                contentArea = viewport,
                dots = dots,
                PrevButton = previousButton,
                NextButton = nextButton,
                screens = [.. strip.Children.Select(static page => new SwitchScreen.ScreenDTO(page.Name, page))],
            }
        );
    }

    /// <summary>Enlarges the box and opens its doors.</summary>
    public void Open()
    {
        SoundManager.instance.PlayFx("ui-wao");
        menu.FadeTo(0, FadeSeconds);
        box.MoveTo(new(0, -5), GrowSeconds).WithEase(Ease.InOutQuad).InRealTime();
        box.RotateTo(0, GrowSeconds).InRealTime();
        box.ScaleTo(1, GrowSeconds).WithEase(Ease.InOutQuad).InRealTime();
        foreach (var (door, wing) in doors)
        {
            var side = -door.Scale.X;
            Swing(door, 0, ShutSeconds, Ease.InQuad).Then(() => Swing(wing, -side, SwingSeconds, Ease.OutBack));
        }
        Tweens
            .Wait(this, ShutSeconds + SwingSeconds)
            .InRealTime()
            .Then(() => Object.FadeTo(0, FadeSeconds).Then(() => Object.Active = false));

        static Tween Swing(SceneObject door, float to, float seconds, Ease ease) =>
            Tweens
                .To(door, () => door.Scale.X, value => door.Scale = new(value, 1), to, seconds)
                .WithEase(ease)
                .InRealTime();
    }
}
