namespace Kettlorum.Game.Interface;

/// <summary>Controls for input and selection: text fields, drop-downs, checkboxes, lists and page dots.</summary>
public partial class Box
{
    /// <summary>
    /// A text field, with a hint that's shown while it's empty. Use <see cref="Get"/> to get its <see
    /// cref="TextField"/>.
    /// </summary>
    public Box Field(Words hint, Action<string> changed, int mostCharacters = 0, float width = 320)
    {
        const float Height = 52;
        var field = Add("field", width, Height);
        var face = field.Nine("field", width, Height);
        var viewport = field.AddChild("window");
        viewport.Size = new(width - 32, Height - 12);
        viewport.Add<ClipGroup>();
        var selection = Mark(viewport, "selection", Palette.Butter, 0);
        var text = viewport.Read("", 20);
        text.Object.Size = viewport.Size;
        var hintLabel = viewport.Read(hint, 20, -viewport.Size.X / 2, align: 0);
        hintLabel.Tint = Palette.FadedPlum;
        var input = field.Add(
            new TextField
            {
                CaretMark = Mark(viewport, "caret", Palette.Espresso, 3),
                SelectionMark = selection,
                MaxCharacters = mostCharacters,
            }
        );
        input.Changed += changed;
        field.Add(new FieldLook(face, hintLabel));
        return this;

        static SceneObject Mark(SceneObject viewport, string name, Color colour, float width)
        {
            var mark = viewport.AddChild(name);
            mark.Size = new(width, 28);
            mark.Pivot = new(0, .5f);
            mark.Active = false;
            mark.Add(new Fill(colour));
            return mark;
        }
    }

    /// <summary>
    /// A drop-down list, whose options are shown as they are, without translation. Use <see cref="Get"/> to get its
    /// <see cref="Engine.DropDown"/>.
    /// </summary>
    public Box DropDown(IEnumerable<string> options, int chosen, Action<int> changed, float width = 260)
    {
        const float Height = 56;
        var dropDown = Add("choice", width, Height);
        var face = dropDown.Nine("dropdown", width, Height);
        var text = face.Object.Read("", 20, 18 - width / 2, 3, align: 0).Fit(width - 84);
        var control = dropDown.Add(new DropDown { Chosen = chosen });
        control.Options.AddRange(options);
        control.Changed += changed;
        dropDown.Add(new ChoiceLook(face, text));
        return this;
    }

    /// <summary>A checkbox with a label. Use <see cref="Get"/> to get its <see cref="Toggle"/>.</summary>
    public Box Checkbox(Words text, bool isOn, Action<bool> changed)
    {
        var checkbox = Add(text.Name, 0, 48);
        var mark = checkbox.Picture(Pieces.Kit + "radio-off", 40).GetRequired<Sprite>();
        var label = checkbox.Read(text, 20, align: 0);
        checkbox.Size = new(52 + MathF.Ceiling(label.TextSize.X), 48);
        mark.Object.X = 20 - checkbox.Size.X / 2;
        label.Object.X = 52 - checkbox.Size.X / 2;
        var toggle = checkbox.Add(new Toggle { IsChecked = isOn });
        toggle.Changed += changed;
        checkbox.Add(new TickLook(mark));
        return this;
    }

    /// <summary>
    /// A scrolling list with a scroll bar. Use <see cref="Get"/> to get its <see cref="ScrollView"/>.
    /// </summary>
    public Box List(float height, Action<Box> fill, float spacing = 12)
    {
        const float Bar = 24,
            Thumb = 28,
            Gap = 8;
        var list = Add("list", width, height);
        list.Add<ClipGroup>();
        var content = list.AddChild("content");
        content.Size = new(width - Thumb - Gap, 0);
        content.X = -(Thumb + Gap) / 2;
        content.Add(
            new ColumnLayout
            {
                Spacing = spacing,
                FitsHeight = true,
                Padding = new(0, 4),
            }
        );
        var view = list.Add(new ScrollView { Content = content });

        var track = list.Nine("scroll", Bar, height - 8, (width - Thumb) / 2);
        track.Object.Add(new ScrollBar { View = view, Knob = track.Object.Nine("scroll-thumb", Thumb, 64).Object });
        track.Object.Add(new TrackLook(view));
        fill(new(content, content.Size.X));
        return this;
    }

    /// <summary>
    /// Dots that show which of several pages is open. Use <see cref="Get"/> to get its <see cref="PageDots"/>.
    /// </summary>
    public Box Dots(int pages)
    {
        Add("dots", pages * 26 + 16, 20).Add(new PageDots(latest, pages)).Page = 0;
        return this;
    }
}
