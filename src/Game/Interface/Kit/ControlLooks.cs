namespace Kettlorum.Game;

/// <summary>The switch's colour, and its knob at one end or the other.</summary>
sealed class ToggleLook(Sprite track, SceneObject knob) : Component
{
    const float Throw = 22;

    protected override void Created()
    {
        var toggle = Object.Need<Toggle>();
        toggle.Clicked += static () => Sound.Play("ui-click");
        toggle.StateChanged += knob.Answer;
        toggle.Changed += isOn =>
        {
            Show(isOn);
            knob.MoveXTo(isOn ? Throw : -Throw, .14f).Real();
        };
        Show(toggle.IsChecked);
        knob.X = toggle.IsChecked ? Throw : -Throw;
    }

    void Show(bool isOn) => track.Show(Pieces.Kit + (isOn ? "toggle-on" : "toggle-off"));
}

/// <summary>A slider's knob stands where its bar ends.</summary>
sealed class SliderLook(Bar bar, SceneObject knob) : Component
{
    protected override void Created()
    {
        var slider = Object.Need<Slider>();
        slider.StateChanged += knob.Answer;
        slider.Changed += _ => Follow(slider);
        Follow(slider);
    }

    void Follow(Slider slider)
    {
        bar.Share = slider.Share;
        knob.X = bar.End;
    }
}

/// <summary>The open tab is paper like the page below it; the others are wood.</summary>
sealed class TabLook(Sprite face, SceneObject line, Label label) : Component
{
    protected override void Created()
    {
        var toggle = Object.Need<Toggle>();
        toggle.Clicked += static () => Sound.Play("ui-click");
        toggle.StateChanged += line.Answer;
        toggle.Changed += Show;
        Show(toggle.IsChecked);
    }

    void Show(bool isOpen)
    {
        face.Show(Pieces.Kit + (isOpen ? "tab-active" : "tab"));
        line.Y = isOpen ? 2 : -2;
        (label.Lettering, label.Tint) = isOpen ? (Lettering.Reading, Palette.Espresso) : (Lettering.Display, Color.White);
    }
}
