namespace Kettlorum.Game.Interface;

/// <summary>Draws a toggle: its colour, and its knob at one end or the other.</summary>
sealed class ToggleLook(Sprite track, SceneObject knob) : Component
{
    const float KnobOffset = 22;

    protected override void Created()
    {
        var toggle = Object.GetRequired<Toggle>();
        toggle.Clicked += static () => Sound.Play("ui-switch");
        toggle.StateChanged += knob.ScaleForState;
        toggle.Changed += isOn =>
        {
            Show(isOn);
            knob.MoveXTo(isOn ? KnobOffset : -KnobOffset, .14f).InRealTime();
        };
        Show(toggle.IsChecked);
        knob.X = toggle.IsChecked ? KnobOffset : -KnobOffset;
    }

    void Show(bool isOn) => track.Show(Pieces.Kit + (isOn ? "toggle-on" : "toggle-off"));
}

/// <summary>Draws a slider, with its knob where the filled part of the bar ends.</summary>
sealed class SliderLook(Bar bar, SceneObject knob) : Component
{
    protected override void Created()
    {
        var slider = Object.GetRequired<Slider>();
        slider.StateChanged += knob.ScaleForState;
        slider.Changed += _ => Follow(slider);
        Follow(slider);
    }

    void Follow(Slider slider)
    {
        bar.Share = slider.Value;
        knob.X = bar.PlaceOf(bar.Share);
    }
}

/// <summary>Draws a tab. The open one looks like the paper of the page below it, the others like wood.</summary>
sealed class TabLook(Sprite face, SceneObject line, Label label) : Component
{
    protected override void Created()
    {
        var toggle = Object.GetRequired<Toggle>();
        toggle.Clicked += Pieces.Click;
        toggle.StateChanged += line.ScaleForState;
        toggle.Changed += Show;
        Show(toggle.IsChecked);
    }

    /// <summary>
    /// Changes the text of a tab that shows a number. The tab keeps its width, which leaves room for one more digit.
    /// </summary>
    internal void Write(Words text) => label.Text = text.ToString();

    void Show(bool isOpen)
    {
        face.Show(Pieces.Kit + (isOpen ? "tab-active" : "tab"));
        line.Y = isOpen ? 2 : -2;
        (label.Lettering, label.Tint) = isOpen
            ? (Lettering.Reading, Palette.Espresso)
            : (Lettering.Display, Color.White);
    }
}

/// <summary>Draws a text field, with a glow while it has the focus and with a hint while it's empty.</summary>
sealed class FieldLook(NineSprite face, Label hint) : Component
{
    /// <summary>How much wider and taller the picture with the glow is than the one without.</summary>
    const float Glow = 8;

    protected override void Created()
    {
        var field = Object.GetRequired<TextField>();
        field.FocusChanged += () =>
        {
            face.Show(Pieces.Kit + (field.IsFocused ? "field-active" : "field"));
            face.Object.Size = Object.Size + new Vector2(field.IsFocused ? Glow : 0);
        };
        field.Changed += text => hint.IsOn = text == "";
        hint.IsOn = field.Text == "";
    }
}

/// <summary>Draws a drop-down. Its options open below it, on top of everything that's there.</summary>
sealed class ChoiceLook(Sprite face, Label text) : Component
{
    const float RowHeight = 44;
    const float Border = 8;

    /// <summary>How many options are visible at once. Longer lists scroll.</summary>
    const int MaxRows = 7;

    SceneObject? optionList;

    protected override void Created()
    {
        var dropDown = Object.GetRequired<DropDown>();
        dropDown.Clicked += Pieces.Click;
        dropDown.StateChanged += face.Object.ScaleForState;
        dropDown.Changed += _ => text.Text = dropDown.ChosenText;
        dropDown.Opened += () => Open(dropDown);
        dropDown.Closed += Close;
        text.Text = dropDown.ChosenText;
    }

    void Open(DropDown dropDown)
    {
        face.Show(Pieces.Kit + "dropdown-open");
        var size = new Vector2(Object.Size.X, Math.Min(dropDown.Options.Count, MaxRows) * RowHeight + 2 * Border);
        optionList = Object.AddChild(
            "options",
            optionList =>
            {
                optionList.Size = size;
                optionList.Pivot = new(.5f, 1);
                optionList.Add(new SortGroup { SortOrder = 100 });
                optionList.Nine("field", size.X, size.Y, y: -size.Y / 2);
                var window = optionList.AddChild("window");
                window.Size = size - new Vector2(2 * Border);
                window.Y = -size.Y / 2;
                var rows = window.AddChild("rows");
                rows.Size = window.Size with { Y = dropDown.Options.Count * RowHeight };
                for (var i = 0; i < dropDown.Options.Count; i++)
                    Option(rows, dropDown, i);
                if (dropDown.Options.Count <= MaxRows)
                    return;
                window.Add<ClipGroup>();
                window.Add(new ScrollView { Content = rows }).ScrollPosition = new(
                    0,
                    Math.Min(dropDown.Chosen, dropDown.Options.Count - MaxRows) * RowHeight
                );
            },
            new(0, -Object.Size.Y / 2 + 4)
        );
    }

    static void Option(SceneObject rows, DropDown dropDown, int index)
    {
        var row = rows.AddChild(dropDown.Options[index]);
        row.Size = new(rows.Size.X, RowHeight);
        row.Y = rows.Size.Y / 2 - (index + .5f) * RowHeight;
        if (index == dropDown.Chosen)
            row.Picture(Pieces.Kit + "check", 26, row.Size.X / 2 - 20);
        var text = row.Read($"{dropDown.Options[index]}", 20, 10 - row.Size.X / 2, align: 0);
        var button = row.Add<Button>();
        button.Clicked += () => dropDown.Choose(index);
        button.Clicked += Pieces.Click;
        button.StateChanged += text.Object.ScaleForState;
    }

    void Close()
    {
        face.Show(Pieces.Kit + "dropdown");
        optionList?.Destroy();
        optionList = null;
    }
}

sealed class TickLook(Sprite mark) : Component
{
    protected override void Created()
    {
        var toggle = Object.GetRequired<Toggle>();
        toggle.Clicked += Pieces.Click;
        toggle.StateChanged += mark.Object.ScaleForState;
        toggle.Changed += Show;
        Show(toggle.IsChecked);
    }

    void Show(bool isOn) => mark.Show(Pieces.Kit + (isOn ? "radio-on" : "radio-off"));
}

/// <summary>Hides the track of a scroll bar while the whole list is visible.</summary>
sealed class TrackLook(ScrollView view) : Component
{
    NineSprite track = null!;

    protected override void Created() => track = Object.GetRequired<NineSprite>();

    protected override void LateStep() => track.IsOn = view.MaxScroll.Y > 0;
}
