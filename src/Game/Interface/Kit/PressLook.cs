namespace Kettlorum.Game.Interface;

/// <summary>
/// How a control answers the player's hand: it comes nearer and into the light when pointed at, sinks when pressed, and goes pale when it cannot be used.
/// </summary>
/// <param name="face">Has the picture, and everything that moves with it. The control itself keeps its size, or its edges could not be clicked.</param>
/// <param name="art">The picture's name; the other states are named after it.</param>
/// <param name="disabledArt">Null: the same with "-disabled".</param>
/// <param name="content">What is on the face: it sinks with the top.</param>
/// <param name="lift">How far above the middle the content stands.</param>
sealed class PressLook(Sprite face, string art, string? disabledArt, SceneObject content, float lift) : Component
{
    Control control = null!;
    ControlState? shown;

    /// <summary>What it looks like whatever the pointer does: a lesson's hand presses it.</summary>
    internal ControlState? Pose { get; set; }

    protected override void Created()
    {
        content.Y = lift;
        control = Object.Need<Control>();
        control.Clicked += Pieces.Click;
    }

    protected override void LateStep()
    {
        var now = Pose ?? StateOf(control);
        if (now == shown)
            return;
        Show(now);
        if (shown is not null)
            face.Object.Answer(now);
        shown = now;
    }

    /// <summary>While a popup fades in nothing in it can be used. That is no reason to flash pale.</summary>
    static ControlState StateOf(Control control) =>
        !control.Interactable ? ControlState.Disabled
        : control.State == ControlState.Disabled ? ControlState.Normal
        : control.State;

    void Show(ControlState state)
    {
        var isDisabled = state == ControlState.Disabled;
        face.Show(
            isDisabled ? disabledArt ?? art + "-disabled"
            : state == ControlState.Pressed ? art + "-pressed"
            : art
        );
        face.Wash = state == ControlState.PointedAt ? Palette.Light : default;
        content.Y = state == ControlState.Pressed ? lift - 5 : lift;
        foreach (var icon in content.All<Sprite>())
            (icon.Grey, icon.Wash) = isDisabled ? (1, Palette.Slumber) : default;
        foreach (var label in content.All<Label>())
            label.Edge = isDisabled ? Palette.FadedPlum : Palette.Plum;
    }
}
