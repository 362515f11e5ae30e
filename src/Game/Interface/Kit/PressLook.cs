namespace Kettlorum.Game.Interface;

/// <summary>
/// Shows the state of a button: it's slightly larger and lighter on hover, lower while it's pressed, and pale when it's
/// disabled.
/// </summary>
/// <param name="face">
/// The picture of the button, which is scaled with its content. If the control itself shrank, its edges couldn't be
/// clicked.
/// </param>
/// <param name="art">
/// The name of the picture. Those of the other states are derived from it, such as "…-pressed".
/// </param>
/// <param name="disabledArt">
/// The name of the picture for the disabled state. Null for <paramref name="art"/> with "-disabled" added.
/// </param>
/// <param name="content">The text and icon on the button, which move down when it's pressed.</param>
/// <param name="lift">How far the content is above the middle of the button.</param>
sealed class PressLook(Sprite face, string art, string? disabledArt, SceneObject content, float lift) : Component
{
    Control control = null!;
    ControlState? shown;

    /// <summary>
    /// Always shows this state, whatever the pointer does. Used by the picture book. Null to show the real state.
    /// </summary>
    internal ControlState? Pose { get; set; }

    protected override void Created()
    {
        content.Y = lift;
        control = Object.GetRequired<Control>();
        control.Clicked += Pieces.Click;
    }

    protected override void LateStep()
    {
        var state = Pose ?? StateOf(control);
        if (state == shown)
            return;
        Show(state);
        if (shown is not null)
            face.Object.ScaleForState(state);
        shown = state;
    }

    /// <summary>
    /// Returns the state to show. While a popup fades in, its buttons are disabled, but they're drawn as enabled,
    /// because they would otherwise look pale for a moment.
    /// </summary>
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
        face.Overlay = state == ControlState.PointedAt ? Palette.Light : default;
        content.Y = state == ControlState.Pressed ? lift - 5 : lift;
        foreach (var icon in content.All<Sprite>())
            (icon.Grey, icon.Overlay) = isDisabled ? (1, Palette.Slumber) : default;
        foreach (var label in content.All<Label>())
            label.OutlineColour = isDisabled ? Palette.FadedPlum : Palette.Plum;
    }
}
