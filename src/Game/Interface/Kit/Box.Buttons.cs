namespace Kettlorum.Game.Interface;

public partial class Box
{
    /// <summary>
    /// A text too long for its button shrinks to <see cref="ShrunkTextScale"/> first, then the button widens by up to
    /// <see cref="MaxGrowth"/>, and only then does the text shrink further.
    /// </summary>
    const float MaxGrowth = 1.3f;
    const float ShrunkTextScale = .88f;

    /// <summary>
    /// A button for any action, yellow by default. With a <paramref name="width"/> of 0, it's as wide as its text
    /// needs.
    /// </summary>
    public Box Button(
        Words text,
        Action click,
        Tone tone = Tone.Yellow,
        string? icon = null,
        float height = 62,
        float width = 0
    ) => AddButton(text, click, tone, icon, height, width, isNext: false);

    /// <summary>
    /// The main button of a screen, which is green and glows. There's only one, and the Enter key presses it too.
    /// </summary>
    public Box Next(Words text, Action click, string icon = "play", float height = 92, float width = 0) =>
        AddButton(text, click, Tone.Green, icon, height, width, isNext: true);

    Box AddButton(Words text, Action click, Tone tone, string? icon, float height, float width, bool isNext)
    {
        // Everything in a button scales with its height.
        var scale = height / 80;
        var textSize = MathF.Round(height * (isNext ? .44f : .4f));
        var button = Add(text.Name, width, height);
        var glow = isNext ? button.Nine("pressme", 0, height + 14 * scale, 0, scale, scale).Object : null;
        var art = $"button-{ToneName(tone)}";
        var face = button.Nine(art, 0, height, corners: scale);
        var line = face.Object.Line(textSize * .18f);
        if (icon is not null)
            line.Picture(icon, textSize * 1.25f);
        var label = tone == Tone.Quiet ? line.Read(text, textSize) : line.Display(text, textSize);

        var besideText = height * .7f + (icon is null ? 0 : textSize * 1.43f);
        width = MathF.Ceiling(
            width == 0
                ? Math.Max(height * 1.9f, label.PreferredSize.X + besideText)
                : Math.Clamp(label.PreferredSize.X * ShrunkTextScale + besideText, width, width * MaxGrowth)
        );
        label.Fit(width - besideText);
        button.Size = face.Object.Size = new(width, height);
        if (glow is not null)
        {
            glow.Size = new(width + 18 * scale, height + 14 * scale);
            glow.Add(new AnimateOnStart(InterfaceAnimations.Pulse));
            button.Add<Glowing>().CostsGems = icon == "gem";
        }

        var control = button.Add(new Button { IgnoresEarlyClicks = true });
        control.Clicked += click;
        control.StateChanged += _ => glow?.Active = control.Interactable; // A disabled button doesn't glow.
        button.Add(new PressLook(face, Pieces.Kit + art, null, line, height * .08f));
        return this;
    }

    /// <summary>
    /// Lets the latest button be pressed as soon as it appears under the pointer. Only for buttons that do no harm when
    /// pressed by accident, because they collect, close or continue something. See <see
    /// cref="Button.IgnoresEarlyClicks"/>.
    /// </summary>
    public Box PressableAtOnce()
    {
        latest.GetRequired<Button>().IgnoresEarlyClicks = false;
        return this;
    }

    /// <summary>A round button with an icon.</summary>
    public Box Round(string icon, Action click, Tone tone = Tone.Lilac, float size = 64)
    {
        var button = Add(icon, size, size);
        var art = $"{Pieces.Kit}round-{ToneName(tone)}";
        var face = button.Picture(art, size);
        var content = face.Picture(icon, size * .56f);
        button.Add<Button>().Clicked += click;
        button.Add(new PressLook(face.GetRequired<Sprite>(), art, Pieces.Kit + "round-disabled", content, size * .06f));
        return this;
    }

    public Box Toggle(bool isOn, Action<bool> changed)
    {
        var toggle = Add("toggle", 92, 48).Add(new Toggle { IsChecked = isOn });
        toggle.Changed += changed;
        latest.Add(
            new ToggleLook(
                latest.Picture(Pieces.Kit + "toggle-off").GetRequired<Sprite>(),
                latest.Picture(Pieces.Kit + "knob")
            )
        );
        return this;
    }

    /// <summary>A slider for a value from 0 to 1.</summary>
    public Box Slider(float value, Action<float> changed, BarKind kind = BarKind.Sky, float width = 200)
    {
        var slider = Add("slider", width, 48).Add(new Slider { Value = value });
        slider.Changed += changed;
        var bar = new Bar(latest, kind, width, 26);
        latest.Add(bar);
        latest.Add(new SliderLook(bar, latest.Picture(Pieces.Kit + "knob", 40)));
        return this;
    }

    /// <summary>A row of tabs, of which one is open.</summary>
    public Box TabRow(int open, Action<int> opened, params ReadOnlySpan<(string Icon, Words Text)> tabs)
    {
        var row = Add("tabs", 0, 72);
        row.Add(new RowLayout { Spacing = 6, FitsWidth = true });
        var group = new ToggleGroup();
        for (var i = 0; i < tabs.Length; i++)
        {
            var (index, (icon, text)) = (i, tabs[i]);
            var toggle = Tab(row.AddChild(text.Name), icon, text, i == open, group);
            toggle.Changed += isOpen =>
            {
                if (isOpen)
                    opened(index);
            };
        }
        return this;
    }

    /// <summary>A dark line below a row of tabs, for places where the tabs aren't attached to a panel.</summary>
    public Box Ledge(float width)
    {
        Add("ledge", width, 5).Add(new Fill(Palette.Plum));
        return this;
    }

    /// <summary>Builds a single tab, for callers that arrange their tabs themselves.</summary>
    internal static Toggle Tab(SceneObject tab, string icon, Words text, bool isOpen, ToggleGroup group)
    {
        var face = tab.Nine("tab", 0, 72);
        var line = tab.Line(6);
        if (icon != "")
            line.Picture(icon, 32);
        var label = line.Display(text, 20);
        tab.Size = face.Object.Size = new(MathF.Ceiling(label.PreferredSize.X) + (icon == "" ? 48 : 78), 72);
        var toggle = tab.Add(new Toggle { IsChecked = isOpen, Group = group });
        tab.Add(new TabLook(face, line, label));
        return toggle;
    }

    /// <summary>
    /// Puts a badge with a number on the top right corner of the latest piece, to draw attention to it.
    /// </summary>
    public Box Badge(int count)
    {
        var size = latest.Size;
        var height = latest.Size.Y;
        var badge = latest
            .Nine("badge", width: 28, height: 28, x: size.X / 2 - height * .14f, y: size.Y / 2 - height * .12f)
            .Object;
        badge.Add<Anchored>();
        badge.Display($"{count}", 15);
        return this;
    }

    /// <summary>Adds a badge with an exclamation mark, to draw attention where there's nothing to count.</summary>
    internal static SceneObject Exclamation(SceneObject parent, float x, float y)
    {
        var badge = parent.Nine("badge", 28, 28, x, y).Object;
        badge.Display($"!", 16);
        return badge;
    }

    static string ToneName(Tone tone) =>
        tone switch
        {
            Tone.Green => "green",
            Tone.Yellow => "yellow",
            Tone.Red => "red",
            Tone.Quiet => "quiet",
            _ => "lilac",
        };
}
