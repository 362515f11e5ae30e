namespace Kettlorum.Game.Interface;

/// <summary>Screenshots for the developers' picture book: every piece of the kit, in all its states.</summary>
sealed class KitPages : Pages
{
    public KitPages()
    {
        Page("text", Words);
        Page("kit", Kit, seconds: 1);
        Page("kit-choices", Choices, seconds: 1);
    }

    static readonly Action noAction = static () => { };

    static void Words(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#9AD3F2")));
        var box = root.Box();
        var y = 280f;
        foreach (
            var (text, size) in new[]
            {
                ("Day complete!", 44f),
                ("Kaffee & Küche, Ångström", 36),
                ("Добрый день! Ёлка", 30),
                ("Καλημέρα 0123456789", 26),
                ("Accept 2,480", 24),
                ("Speeds up baking", 17),
                ("18/20", 15),
            }
        )
        {
            if (size > 40)
                box.Title($"{text}", size);
            else
                box.Display($"{text}", size, isGain: size == 30);
            box.At(-300, y);
            y -= size * 1.3f + 6;
        }
        y = 280;
        foreach (
            var (text, size) in new (Words, float)[]
            {
                ($"Earn <color=red>coins</color> before closing time", 25f),
                ($"Earn coins before closing time", 21),
                ($"Добрый день, ¿qué tal? Łódź Ελλάδα", 20),
                ($"The smallest text that is read", 17),
                ($"<3 is no tag, and <color=brown>brown</color> is", 20),
            }
        )
        {
            box.Text(text, size).At(270, y);
            y -= size * 1.5f;
        }
        box.Piece(
                "narrow",
                230,
                200,
                piece =>
                {
                    piece.Add(new Fill(Color.White.Fade(.5f)));
                    piece.Add(
                        new Label
                        {
                            Text =
                                "Two waffles for the lady with the parrot, please, and a Donaudampfschifffahrtskapitänsmütze.",
                            Wraps = true,
                            Tint = Palette.Espresso,
                        }
                    );
                }
            )
            .At(130, 10);
        box.Piece(
                "shrunk",
                230,
                200,
                piece =>
                {
                    piece.Add(new Fill(Color.White.Fade(.5f)));
                    const string Long =
                        "What is too long for its place takes smaller letters, line by line, until all of it fits into the room that there is.";
                    piece.Add(
                        new Label
                        {
                            Text = Long,
                            LetterSize = 30,
                            Wraps = true,
                            Shrinks = true,
                            Tint = Palette.Espresso,
                        }
                    );
                }
            )
            .At(400, 10);
    }

    /// <summary>
    /// Places a piece by its position in the drawing on which the kit was designed. Positions in the drawing are
    /// measured from the top left.
    /// </summary>
    static Box Put(Box box, float x, float y) => box.At(x - 569, 320 - y);

    static void Kit(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#9AD3F2")));
        var box = root.Box();
        var y = 54f;
        foreach (var (tone, text) in new[] { (Tone.Green, "Accept"), (Tone.Yellow, "Buy"), (Tone.Red, "Close") })
        {
            Put(box.Button($"{text}", noAction, tone, width: 128), 84, y);
            Put(box.Button($"{text}", noAction, tone, width: 128).Get(out PressLook pressed), 224, y);
            pressed.Pose = ControlState.Pressed;
            Put(box.Button($"{text}", noAction, tone, width: 128).Get(out Button off), 364, y);
            off.Interactable = false;
            Put(box.Round("home", noAction, tone, 58), 466, y);
            Put(box.Round("home", noAction, tone, 58).Get(out pressed), 530, y);
            pressed.Pose = ControlState.Pressed;
            y += 74;
        }
        Put(box.Round("gear", noAction, size: 58).Badge(2), 594, 54);

        Put(box.DayStars(0), 700, 60);
        Put(box.DayStars(1), 824, 60);
        Put(box.DayStars(2), 948, 60);
        Put(box.DayStars(3), 1072, 60);
        Put(box.Pill("coin", 2480), 720, 134);
        Put(box.TimeLeft("1:24"), 884, 133);
        Put(box.TimeLeft("0:09", isLow: true), 1032, 133);
        Put(box.Plate($"Plate").Badge(3), 902, 202);
        Put(box.LockedPlate("star", $"60"), 1036, 202);

        Put(
            box.Piece(
                "header",
                0,
                0,
                static place =>
                    Panel
                        .Build(place, 270, 0, default)
                        .Ribbon($"Header")
                        .Card(static card =>
                            card.Row(static row => row.Text($"Row", 18).Spring().Picture("interface/kit/check", 32))
                        )
                        .Card(
                            static card =>
                                card.Row(static row =>
                                    row.Text($"Row, chosen", 18).Spring().Picture("interface/kit/lock", 32)
                                ),
                            isChosen: true
                        )
            ),
            155,
            374
        );
        Put(box.TabRow(0, static _ => { }, ("", $"Tab"), ("", $"Tab")), 425, 282);
        Put(box.Toggle(true, static _ => { }), 358, 344);
        Put(box.Toggle(false, static _ => { }), 470, 344);
        Put(box.Slider(.57f, static _ => { }), 414, 401);
        Put(box.Bar(.67f, BarKind.Mint), 414, 445);
        Put(box.Speech($"Two waffles, please!"), 671, 312);
        Put(box.Tooltip($"Speeds up baking"), 895, 304);
        Put(box.Spinner(), 1052, 300);
        Put(box.Next($"Next", noAction, height: 68), 890, 418);
        Put(box.Picture("interface/kit/star-big", 64), 1036, 420);
        Put(box.Picture("interface/kit/star-big-empty", 64), 1096, 420);
        Put(box.Well(static well => well.Text($"Well")), 671, 430);

        var i = 0;
        const string Icons =
            "arrow calendar chest-closed chest-open clock coin customer fast-forward gear gem gift heart home info ingredients lightning music "
            + "pause pin play recipes shop sound-off sound-on star ticket trophy";
        foreach (var icon in Icons.Split(' '))
        {
            Put(box.Picture(icon, 56), 52 + i % 14 * 79.5f, 518 + i / 14 * 74);
            i++;
        }
    }

    static void Choices(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#9AD3F2")));
        var box = root.Box();
        Put(box.Field($"Your name", static _ => { }), 190, 50);
        Put(box.Field($"Your name", static _ => { }).Get(out TextField name), 190, 120);
        name.Text = "Désirée";
        Put(box.DropDown(["English", "Español"], 1, static _ => { }), 160, 190);
        Put(
            box.DropDown(["English", "Español", "Português"], 0, static _ => { }).Get(out DropDown languages),
            160,
            260
        );
        root.Add(
            new Once(() =>
            {
                name.Focus();
                languages.Open();
            })
        );
        Put(box.Checkbox($"Music", true, static _ => { }), 90, 480);
        Put(box.Checkbox($"Effects", false, static _ => { }), 230, 480);
        Put(box.Dots(4), 160, 530);

        foreach (
            var (i, state) in new[]
            {
                ControlState.Normal,
                ControlState.PointedAt,
                ControlState.Pressed,
                ControlState.Disabled,
            }.Index()
        )
        {
            Put(
                box.Button($"Buy", noAction, icon: "coin").Get(out PressLook posing),
                430 + i % 2 * 146,
                480 + i / 2 * 84
            );
            posing.Pose = state;
        }

        Put(
            box.Piece(
                "panel",
                0,
                0,
                static place =>
                    Panel
                        .Build(place, 400, 0, default)
                        .Ribbon($"Recipes")
                        .List(
                            230,
                            static list =>
                            {
                                foreach (var dish in "coffee croissant waffle taco burger sushi".Split(' '))
                                    list.Card(card =>
                                        card.Row(row =>
                                            row.Picture("food/" + dish, 48)
                                                .Text($"{dish}")
                                                .Spring()
                                                .Button($"Cook", noAction, height: 48)
                                        )
                                    );
                            }
                        )
            ),
            560,
            220
        );

        Put(box.Countdown($"2d 14h"), 900, 50);
    }

    sealed class Once(Action act) : Component
    {
        protected override void Started() => act();
    }
}
