/*
 * Registers pages that try out layouts, scrolling lists and input controls, each built by a static
 * method from small helpers such as Panel, Socket and Button. The helpers create objects and
 * return them mostly unsized, because a layout on the parent, or the caller, decides the size.
 * Sizes given as 0 are likewise left for a layout or control to fill in. Whatever depends on
 * finished sizes, such as scrolling to a place or pointing at a button, is put off with After.
 * Controls report through events, and their handlers update the pictures.
 */
namespace Kettlorum.Game.PictureBook;

/// <summary>Shows the engine's layouts, lists and controls, drawn with the images of the game's interface.</summary>
sealed class LayoutPages : Pages
{
    static readonly Color Brown = Color.Hex("#4B2A2F");

    public LayoutPages()
    {
        Page("layouts", Layouts, seconds: 1);
        Page("layouts-lists", Lists, seconds: 1);
        // The page acts on itself after .1, so the time given here has to stay longer than that
        // delay.
        Page("layouts-controls", Controls, seconds: .3f);
    }

    static void Layouts(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#9AD3F2")));
        var money = Pill(root, "icons/coin", "2,480");
        money.Add(new Anchored { Right = 16, Top = 16 });
        Pill(root, "icons/gem", "35").Add(new Anchored { Left = 16, Top = 16 });
        Pill(root, "icons/gear", "").Add(new Anchored { Left = 16, Bottom = 16 });

        // A grid with as many columns as fit. Its last row is centred.
        var dishes = Panel(root, new(-270, 60), new(440, 0));
        // The panel is 440 wide, and the padding leaves 376. Four cells need 4 * 84 + 3 * 12 =
        // 372, while five would need 468, so there are four columns. The height of 0 is replaced
        // by the fitted one: 40 + 2 * 84 + 12 + 52 = 272.
        dishes.Add(
            new GridLayout
            {
                CellSize = new(84),
                Spacing = new(12),
                Padding = new(Left: 32, Right: 32, Top: 40, Bottom: 52),
                FitsHeight = true,
                LastAlign = .5f,
            }
        );
        // Seven dishes make rows of four and three. Eight would fill both rows, and the centring
        // of the last one would no longer show.
        foreach (var dish in Dishes[..7])
            Socket(dishes, dish);

        // A panel that grows with its rows. All rows are as wide as the longest one.
        var prices = Panel(root, new(270, 110), default);
        prices.Add(
            new ColumnLayout
            {
                Padding = new(Left: 36, Right: 36, Top: 40, Bottom: 52),
                Spacing = 10,
                FitsWidth = true,
                FitsHeight = true,
                StretchesWidth = true,
            }
        );
        // The coffee line is much the longest, so it sets the width of the panel and of the other
        // two rows.
        foreach (
            var (dish, text) in new[]
            {
                ("taco", "Tacos"),
                ("coffee", "Coffee with a cloud of milk"),
                ("waffle", "Waffles"),
            }
        )
        {
            var row = prices.AddChild("row");
            row.Add(new NineSprite("interface/kit/row"));
            row.Add(
                new RowLayout
                {
                    Padding = new(12, 4),
                    Spacing = 10,
                    Align = new(0, .5f),
                    FitsWidth = true,
                    FitsHeight = true,
                }
            );
            Icon(row, "food/" + dish, 44);
            Text(row, text, 20, Brown);
        }

        // Three buttons that share the available width.
        var buttons = root.AddChild("buttons");
        buttons.Position = new(270, -150);
        buttons.Size = new(460, 72);
        // Two gaps of 14 leave 432 of the 460, so each button becomes 144 wide and 72 high. That
        // is why the buttons below get no size of their own.
        buttons.Add(
            new RowLayout
            {
                Spacing = 14,
                StretchesWidth = true,
                StretchesHeight = true,
            }
        );
        foreach (var (colour, text) in new[] { ("red", "No"), ("yellow", "Later"), ("green", "Yes") })
            Button(buttons, colour, text);
    }

    static void Lists(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#9AD3F2")));
        var panel = Panel(root, new(-340, 0), new(360, 540));
        // Shifted left to make room for the track: the list spans -149 to 121 and the track 135 to
        // 149, so together they are centred in the panel.
        var list = List(panel, new(-14, 0), new(270, 460), new ScrollView());
        list.Content.Add(new ColumnLayout { FitsHeight = true, Spacing = 8 });
        for (var i = 0; i < 30; i++)
        {
            var row = list.Content.AddChild("row");
            row.Size = new(266, 64);
            row.Add(new NineSprite(i == 7 ? "interface/kit/row-active" : "interface/kit/row"));
            row.Add(
                new RowLayout
                {
                    Padding = new(14, 0),
                    Spacing = 12,
                    Align = new(0, .5f),
                }
            );
            Icon(row, "food/" + Dishes[i % Dishes.Length], 48);
            Text(row, $"Guest {i + 1}", 20, Brown);
        }
        // Only the width is fixed, since the column fits the height: 30 rows of 64 and 29 gaps of
        // 8 make 2152, far more than the 460 that the window shows.
        list.Content.Size = new(270, 0);
        var track = panel.AddChild("track");
        track.Position = new(142, 0);
        track.Size = new(14, 460);
        track.Add(new NineSprite("interface/kit/scroll"));
        var knob = track.AddChild("knob");
        // The height is left to the ScrollBar, which gets this knob together with the view.
        knob.Size = new(14, 0);
        knob.Add(new NineSprite("interface/kit/scroll-thumb"));
        track.Add(new ScrollBar { View = list, Knob = knob });
        // Put off because the content still has a height of 0 while this method runs. A row and
        // its gap take 72, so 330 lies past four rows and inside the fifth, and rows are seen cut
        // off at the edge.
        list.After(0, () => list.GlideTo(new(0, 330)), "scroll");

        var pages = List(
            root,
            new(190, 140),
            new(480, 200),
            new ScrollView
            {
                Horizontal = true,
                Vertical = false,
                SnapDistance = 480,
            }
        );
        // The numbers depend on each other. Thirty dishes in two rows make 15 columns, and the
        // width is 15 * 84 + 14 * 12 + 2 * 6 = 1440, exactly three pages of the snap distance of
        // 480. The padding is half the spacing, so each page holds five whole columns; change the
        // cell, spacing or padding and the snap distance has to follow.
        pages.Content.Add(
            new GridLayout
            {
                Rows = 2,
                CellSize = new(84),
                Spacing = new(12),
                FitsWidth = true,
                Padding = 6,
            }
        );
        pages.Content.Size = new(0, 200);
        for (var i = 0; i < 30; i++)
            Socket(pages.Content, Dishes[i % Dishes.Length]);
        pages.After(0, () => pages.JumpToItem(1), "turn");

        var wheel = List(
            root,
            new(190, -120),
            new(560, 150),
            new ScrollView
            {
                Horizontal = true,
                Vertical = false,
                SnapDistance = 120,
                IsEndless = true,
            }
        );
        // A cell of 84 and a gap of 36 make 120, the snap distance of this view, so each stop
        // brings the next dish to the same place.
        wheel.Content.Add(new RowLayout { Spacing = 36, FitsWidth = true });
        wheel.Content.Size = new(0, 150);
        // A row layout has no cell size as the grid has, so the size is set on each socket.
        foreach (var dish in Dishes)
            Socket(wheel.Content, dish).Size = new(84);
        wheel.After(0, () => wheel.JumpToItem(0), "turn");
    }

    static void Controls(SceneObject root)
    {
        root.Add(new Fill(Color.Hex("#9AD3F2")));
        var panel = Panel(root, default, new(620, 480));
        panel.Add(new ColumnLayout { Spacing = 24 });

        var buttons = panel.AddChild("buttons");
        buttons.Add(
            new RowLayout
            {
                Spacing = 16,
                FitsWidth = true,
                FitsHeight = true,
            }
        );
        Button(buttons, "green", "Cook").Size = new(160, 72);
        Button(buttons, "green", "Cook").Size = new(160, 72);
        var outOfUse = Button(buttons, "green", "Cook");
        outOfUse.Size = new(160, 72);
        // Set after Button has attached its handler, so that the change of state reaches it and
        // swaps the picture.
        outOfUse.GetRequired<Button>().Interactable = false;

        var field = panel.AddChild("field");
        field.Size = new(500, 56);
        field.Add(new NineSprite("interface/kit/field-active"));
        var marking = field.AddChild("marking");
        // Starts with no width, as the text field sizes its selection mark. Both marks have to
        // exist before the field is created, which takes them in its initializer.
        marking.Size = new(0, 28);
        marking.Add(new Fill(Color.Hex("#FFD66B")));
        var text = field.AddChild("text");
        text.Size = new(460, 56);
        text.Add(new Label { LetterSize = 22, Tint = Brown });
        var caret = field.AddChild("caret");
        caret.Size = new(2, 30);
        caret.Add(new Fill(Brown));
        var input = field.Add(
            new TextField
            {
                CaretMark = caret,
                SelectionMark = marking,
                Text = "José and Ana",
            }
        );

        var slider = panel.AddChild("slider");
        slider.Size = new(500, 32);
        slider.Add(new NineSprite("interface/kit/bar"));
        var knob = slider.AddChild("knob");
        knob.Add(new Sprite("interface/kit/knob"));
        var volume = slider.Add(new Slider());
        // Attached before the value is set, so that the first value already moves the knob. The
        // knob is placed from the middle of the slider: .7 gives (.7 - .5) * 500 = 100, and 0 and
        // 1 give the two ends, -250 and 250.
        volume.Changed += value => knob.X = (value - .5f) * slider.Size.X;
        volume.Value = .7f;

        var switches = panel.AddChild("switches");
        switches.Add(
            new RowLayout
            {
                Spacing = 20,
                FitsWidth = true,
                FitsHeight = true,
            }
        );
        foreach (var isChecked in new[] { false, true })
        {
            var toggle = switches.AddChild("switch");
            var look = toggle.Add(new Sprite("interface/kit/toggle-off"));
            look.SetNativeSize();
            var control = toggle.Add(new Toggle());
            var thumb = toggle.AddChild("thumb");
            thumb.Add(new Sprite("interface/kit/knob"));
            control.Changed += on => Show(on);
            // Sets the look for "off" directly, so that the unchecked switch doesn't rely on
            // Changed being raised when false is assigned to it.
            Show(false);
            control.IsChecked = isChecked;

            void Show(bool on)
            {
                look.Show(on ? "interface/kit/toggle-on" : "interface/kit/toggle-off");
                thumb.X = on ? 20 : -20;
            }
        }

        // The order matters: the field needs focus before the keys arrive, and Shift has to be
        // down before Home for the text to be selected and not just the caret moved. The pointer
        // then goes to the second button, whose position is read only now, after the row has
        // placed it. This leaves a plain, a pointed-at and a disabled button side by side.
        input.After(
            .1f,
            () =>
            {
                input.Focus();
                Keys.ReportPress(Key.Shift);
                Keys.ReportPress(Key.Home);
                Pointer.ReportMove(buttons.Children[1].WorldPosition);
            },
            "use"
        );
    }

    /// <summary>
    /// Each name is also the end of a picture name under "food/". Layouts takes the first seven, so
    /// keep at least that many; Lists starts over when they run out, so guest 9 gets a taco again.
    /// </summary>
    static readonly string[] Dishes = ["taco", "coffee", "waffle", "burger", "fries", "sushi", "croissant", "muffin"];

    static SceneObject Panel(SceneObject root, Vector2 at, Vector2 size)
    {
        var panel = root.AddChild("panel");
        panel.Position = at;
        panel.Size = size;
        panel.Add(new NineSprite("interface/kit/panel"));
        return panel;
    }

    /// <summary>
    /// Returns the view and not the window, as callers go on to fill view.Content. Nothing here
    /// assigns Content, so keep the child's name and create it before the view is added.
    /// </summary>
    static ScrollView List(SceneObject parent, Vector2 at, Vector2 size, ScrollView view)
    {
        var window = parent.AddChild("list");
        window.Position = at;
        window.Size = size;
        window.Add(new ClipGroup());
        window.AddChild("content");
        return window.Add(view);
    }

    /// <summary>
    /// Has no size until a layout or the caller gives it one. In a cell of 84 the icon of 64 leaves
    /// 10 free on each side.
    /// </summary>
    static SceneObject Socket(SceneObject parent, string dish)
    {
        var cell = parent.AddChild(dish);
        cell.Add(new NineSprite("interface/kit/well"));
        Icon(cell, "food/" + dish, 64);
        return cell;
    }

    static void Icon(SceneObject parent, string name, float size)
    {
        var icon = parent.AddChild("icon");
        icon.Size = new(size);
        icon.Add(new Sprite(name));
    }

    static void Text(SceneObject parent, string text, float size, Color colour, Lettering? lettering = null) =>
        parent
            .AddChild("text")
            .Add(
                new Label
                {
                    Text = text,
                    LetterSize = size,
                    Tint = colour,
                    Lettering = lettering ?? Lettering.Reading,
                }
            );

    static SceneObject Pill(SceneObject root, string icon, string text)
    {
        var pill = root.AddChild("pill");
        pill.Size = new(0, 44);
        pill.Add(new NineSprite("interface/kit/currency"));
        pill.Add(
            new RowLayout
            {
                Padding = new(10, 0),
                Spacing = 8,
                FitsWidth = true,
            }
        );
        Icon(pill, "interface/" + icon, 36);
        // Without text no label is made, so the row adds no gap for it, and the pill is just the
        // icon and its padding: 10 + 36 + 10 = 56 wide.
        if (text != "")
            Text(pill, text, 24, Color.White, Lettering.Display);
        return pill;
    }

    static SceneObject Button(SceneObject parent, string colour, string text)
    {
        var button = parent.AddChild("button");
        var face = button.Add(new NineSprite($"interface/kit/button-{colour}"));
        var label = button.AddChild("text");
        label.Add(
            new Label
            {
                Text = text,
                LetterSize = 28,
                Tint = Color.White,
                Lettering = Lettering.Display,
            }
        );
        // The type argument means the control, not this method. The handler sets the picture,
        // overlay and label position for every state, so nothing is left over from the state
        // before.
        button.Add<Button>().StateChanged += state =>
        {
            // Pressing a green button gives "interface/kit/button-green-pressed". Resting and
            // pointed-at share the plain picture and differ only in the overlay, so a new colour
            // needs three pictures.
            face.Show(
                $"interface/kit/button-{colour}{state switch { ControlState.Pressed => "-pressed", ControlState.Disabled => "-disabled", _ => "" }}"
            );
            face.Overlay = Color.White.Fade(state == ControlState.PointedAt ? .25f : 0);
            label.Y = state == ControlState.Pressed ? -5 : 0;
        };
        return button;
    }
}
