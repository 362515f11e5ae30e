/*
 * Builds the minigame's screen in code and opens its two sheets. Created puts the parts together
 * in a fixed order and keeps those that are needed later, such as progressBar, GeneratorStatic,
 * full and popupLayer. It reads the guests and prizes from MergeGameManager, which therefore has
 * to exist with its table before this window is created. ShowRules and ShowEnd later add their
 * sheets to popupLayer.
 */
namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part builds everything on the screen. All positions are relative to the middle of the screen. A wider or taller
/// window shows more of the room around the toy box.
/// </remarks>
public sealed partial class MergeMiniGameWindow
{
    /// <summary>
    /// The distance between the middles of two neighbouring wagons. The engine stands one such
    /// distance to the left of the train's origin.
    /// </summary>
    const float WagonDistance = 84;
    const float PotScale = .95f;

    /// <summary>
    /// From top to bottom, 184 apart. Created pairs them with the table's slots in order and stops
    /// at the shorter list, so there are at most three guests. A fourth needs a position here.
    /// </summary>
    static readonly Vector2[] guestPositions = [new(-336, 194), new(-336, 10), new(-336, -174)];

    /// <summary>
    /// The pot's animations. A key sets only the values it names, so in "idle" the turn swings
    /// slowly from -1.5 to 1.5 and back while the pot hops twice. The last key of each looping clip
    /// repeats the values of its first, so that the loop doesn't jump. "pot-prod" and "pot-cancel"
    /// return to "idle". The shaking in "pot-cancel" ends at .5, but its look stays until 1.4.
    /// "asleep" has no successor and goes on until another state is played.
    /// </summary>
    static readonly Controller potMoves = new Controller("merge pot")
        .State(
            "idle",
            new Clip(1.4f, loops: true)
                .Of("pot")
                .At(0, y: 0, turn: -1.5f, wide: 1, high: 1, state: "eager")
                .At(.2f, y: 0, wide: 1.03f, high: .96f)
                .At(.4f, y: 9, wide: .98f, high: 1.03f)
                .At(.7f, y: 0, turn: 1.5f, wide: 1, high: 1)
                .At(.9f, wide: 1.03f, high: .96f)
                .At(1.1f, y: 9, wide: .98f, high: 1.03f)
                .At(1.4f, y: 0, turn: -1.5f, wide: 1, high: 1)
        )
        .State(
            "pot-prod",
            new Clip(.4f)
                .Of("pot")
                .At(0, turn: 0, wide: 1.08f, high: .88f, state: "prod")
                .At(.15f, y: 14, wide: .94f, high: 1.1f)
                .At(.4f, y: 0, wide: 1, high: 1, ease: Ease.OutBack)
        )
        .Then("idle")
        .State(
            "pot-cancel",
            new Clip(1.4f)
                .Of("pot")
                .At(0, x: 0, turn: 0, state: "cancel")
                .At(.08f, x: 6)
                .At(.16f, x: -6)
                .At(.24f, x: 6)
                .At(.32f, x: -6)
                .At(.4f, x: 4)
                .At(.5f, x: 0)
        )
        .Then("idle")
        .State(
            "asleep",
            new Clip(3, loops: true)
                .Of("pot")
                .At(0, turn: 0, high: 1, state: "asleep")
                .At(1.5f, high: 1.03f)
                .At(3, high: 1)
        );

    SceneObject popupLayer = null!;

    protected override void Created()
    {
        Object.AddChild("box").Add(new Sprite("merge/toybox"));
        Object.Find("box")!.Y = -5;
        BuildRightDoor();
        progressBar = BuildTrain();
        GeneratorStatic = BuildPot(Object.AddChild("pot", static _ => { }, new(377, -133)));
        Object.Box().Tooltip("merge_full", 200).At(377, 40).Get(out full);
        full.Active = false;
        // Zip is lazy, so this line doesn't create any guests yet. They are built when the list of
        // slots below is filled. Going through orders a second time would build them all again.
        var orders = MergeGameManager.instance.Table.slots.Zip(
            guestPositions,
            (plan, place) =>
                Object.AddChild($"guest {plan.index + 1}", root => root.Add(new MergeOrderSlot { Plan = plan }), place)
        );
        Object.Add(
            new MergeOrderAttentManager
            {
                slots = [.. orders.Select(static slot => slot.GetRequired<MergeOrderSlot>())],
            }
        );
        Object.Add(new MergeTwoManager());
        Object.Add(new InputRayCasterMiniGame());
        // The drawer is added before MergeGridManager, which it needs for its events. That is why
        // it subscribes in Started and not in Created.
        Object.AddChild("drawer", static root => root.Add(new MergeBoxInfoManager()), new(0, -262));
        var board = Object.AddChild("board");
        board.Position = new(-196, -210);
        board.Add(new SortGroup());
        // The board object has to exist first, because the manager is given it as its container.
        Object.Add(new MergeGridManager { GridContainer = board });
        popupLayer = Object.AddChild("sheets");
        popupLayer.Add(new MergePopupInfoManager());
    }

    /// <summary>
    /// Builds everything on the inside of the toy box's right door: tokens and gems, two buttons, and the time left.
    /// </summary>
    void BuildRightDoor()
    {
        var corner = Object.AddChild("purse");
        corner.Position = new(486, 272);
        corner.Scale = new(.86f); // At this scale, two bars are as wide as the door.
        Object.Add(
            new HudBalanceOverrider
            {
                sorting_order = HudBalanceOverrider.NoOrder,
                pivot_override = corner,
                override_aligment = true,
                currencies_to_show = [CurrencyId.Gems],
                force_show = true,
            }
        );
        Object
            .Box()
            .Round(Pieces.Kit + "close", () => OnClick("close"), Tone.Red, 56)
            .Named("close")
            .At(515, 280)
            .Round("info", () => OnClick("show_game_rules"), size: 48)
            .Named("rules")
            .At(497, -250)
            .Countdown("", 124)
            .At(312, -254)
            .Get(out Label time);
        // Get can hand out an object or a label. The declared type Label selects the text of the
        // countdown.
        time_left = time;
    }

    MergeGameProgressBar BuildTrain()
    {
        var rails = Object.AddChild("rails");
        rails.Position = new(382, 125);
        rails.Size = new(270, 110);
        rails.Picture("merge/track", 286, -1, -45);
        // The opening is as large as the rails and clips its content, so wagons are visible only
        // between the tunnels.
        var opening = rails.AddChild("opening");
        opening.Size = rails.Size;
        opening.Add<ClipGroup>();
        var train = opening.AddChild("train");
        train.X = -1;
        train.Y = 5;
        train.Picture("merge/train-engine", 0, -WagonDistance, 4);
        // The tunnels belong to the rails and not to the opening, so they aren't clipped. Each is
        // 46 wide and centred at 131, so it spans 108 to 154 and covers the clipped edge at 135.
        // The right one is the left one mirrored.
        foreach (var side in new[] { -1, 1 })
            rails.Picture("merge/tunnel", 46, 131 * side, 4).GetRequired<Sprite>().Flip = side > 0;
        // The train can scroll by the distance from the first wagon to the last. With 5 prizes,
        // that is 84 * 4 = 336.
        return Object
            .AddChild(
                "hearts",
                root =>
                    root.Add(
                        new MergeGameProgressBar
                        {
                            progressBarSlot_prefab = MergeGameProgressBarSlot.Build,
                            Slots_content = train,
                            sizeSlots = WagonDistance,
                            limitContent = WagonDistance * (MergeGameManager.instance.PrizeSlots.Count - 1),
                            CompleteTarget_playFX = "arcade-train",
                        }
                    ),
                new(409, 194)
            )
            .GetRequired<MergeGameProgressBar>();
    }

    GeneratorStatic BuildPot(SceneObject place)
    {
        // The scale is set on the parent, because the clips set the width and height of the pot
        // itself and would overwrite it. The price tag and the mouth are also children of the
        // parent, so they don't hop along with the pot.
        place.Scale = new(PotScale);
        var pot = place.Picture("merge/pot");
        pot.Size = default;
        pot.Add(new PotEyes(pot.GetRequired<Sprite>()));
        var tag = place.Nine("price-tag", width: 86, height: 42, x: 108, y: -70).Object;
        tag.Picture("minigame-token", 30, -4, 2);
        tokenTxt = tag.Read($"{MiniGameManager.instance.GetMiniGamePrice().value}", 20, 24, 2);
        // An invisible object of this size, at which the lesson points.
        place.AddChild("whole").Size = new(236, 290);
        // The circle is scaled with its parent, so its radius on the screen is 95. This handler
        // only makes the pot react visibly to the press.
        place.Add(new CircleCollider { Radius = 100 }).Pressed += () => pot.ScaleForPress();
        return place.Add(
            new GeneratorStatic
            {
                set_id = "pot",
                element_id = "pot",
                pivote = pot,
                spawn_point = place.AddChild("mouth", static _ => { }, new(0, 60)),
                anim = place.Add(new Animator(potMoves)),
            }
        );
    }

    /// <summary>
    /// Opens the rules and blocks the window until Hide runs. The cross, the button and the back
    /// key all lead to Hide.
    /// </summary>
    void ShowRules()
    {
        Block(true);
        // Hide uses this variable and is passed on while the sheet is still being built, so the
        // compiler needs it to have a value beforehand.
        SceneObject rules = null!;
        rules = popupLayer.AddChild(
            "rules",
            root =>
                root.Popup(830, 410, new(0, -10))
                    .Ribbon("game_rules_title")
                    .Close(Hide)
                    .Piece(
                        "pages",
                        0,
                        0,
                        static pages =>
                        {
                            // The middle page is at 0 and its neighbours are at -256 and 256. The
                            // offset of 1 centres the row for three rules; another number needs
                            // another offset.
                            foreach (var (i, (picture, text)) in MergeRules.All.Index())
                                MergeRules.Put(
                                    pages.AddChild($"rule {i + 1}"),
                                    picture,
                                    text,
                                    new((i - 1) * 256, 0),
                                    220
                                );
                        }
                    )
                    .At(0, 20)
                    .Next("game_rules_close", Hide, icon: "tick", height: 62)
                    .Named("hide_game_rules")
                    .At(0, -200)
        );

        Keys.HandleBack(this, Hide);

        void Hide()
        {
            // The back key has to be released here, or it would go on calling Hide for a sheet
            // that is gone.
            Keys.StopHandlingBack(this);
            SoundManager.instance.PlayFx("ui-click");
            rules.FadeTo(0, FadeSeconds).Then(rules.Destroy);
            // The window can be used again immediately, while the sheet is still fading out.
            Block(false);
        }
    }

    const float FadeSeconds = .2f;

    /// <summary>
    /// Puts the pot to sleep and shows the closing sheet. Unlike the rules, the sheet gets no cross
    /// and no back key handler. Its one button sends the same "close" as the button on the door, so
    /// it leaves the whole minigame.
    /// </summary>
    void ShowEnd()
    {
        GeneratorStatic.anim.Play("asleep");
        var end = popupLayer.AddChild(
            "end",
            root =>
                root.Popup(568, 340, new(0, -5))
                    .Ribbon("merge_end_title")
                    .Piece(
                        "story",
                        0,
                        0,
                        static story =>
                        {
                            story.Picture("merge/pot", 176, -136, 4).GetRequired<Sprite>().State = "asleep";
                            story.Picture("merge/toys/teddy", 62, -234, -66);
                            story.Picture("merge/toys/top", 50, -44, -70);
                            var text = story.Read("", 20, 126, 10);
                            // Translators mark line breaks with [n]: "A[n]B" is shown on two
                            // lines. Longer lines are also wrapped at a width of 236.
                            LocalizationManager.instance.LocalizeText(
                                text,
                                "merge_end_desc",
                                uppercase: false,
                                new LocalizationReplaceDTO("[n]", "\n")
                            );
                            text.Wrap(236);
                        }
                    )
                    .At(0, 0)
                    .Next("merge_end_close", () => popup_minigame.OnClick("close"), icon: "home", height: 78)
                    .Named("shut the box")
                    .At(0, -168)
        );
        // The sheet is made transparent before the fade starts, so it doesn't flash up at full
        // strength.
        end.GetRequired<Group>().Opacity = 0;
        end.FadeTo(1, FadeSeconds);
    }
}
