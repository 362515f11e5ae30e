namespace Kettlorum.Engine;

/// <summary>
/// Shows which part of a scroll view is visible, with a knob that can be dragged. It runs along the longer side of its
/// object.
/// </summary>
public sealed class ScrollBar : Control
{
    const float ShortestKnob = 24;

    /// <summary>The distance of the knob from the left or upper end of the track.</summary>
    float knobFrom;
    float knobLength;

    /// <summary>
    /// The point at which the pointer has grabbed the knob, measured from the knob's left or upper end.
    /// </summary>
    float grip;

    public required ScrollView View { get; init; }

    /// <summary>
    /// The knob, which has to be a child of this object. It's hidden while there's nothing to scroll.
    /// </summary>
    public required SceneObject Knob { get; init; }

    public ScrollBar()
    {
        Pressed += Take;
        Dragged += Drag;
    }

    bool IsVertical => Object.Size.Y > Object.Size.X;

    float Along(Vector2 size) => IsVertical ? size.Y : size.X;

    protected internal override void LateStep()
    {
        base.LateStep();
        var maxScroll = Along(View.MaxScroll);
        Knob.Active = maxScroll > 0;
        if (maxScroll <= 0)
            return;
        var track = Along(Object.Size);
        var visible = Along(View.Object.Size);
        knobLength = Math.Clamp(track * visible / (visible + maxScroll), Math.Min(ShortestKnob, track), track);
        knobFrom = (track - knobLength) * Math.Clamp(Along(View.ScrollPosition) / maxScroll, 0, 1);
        if (IsVertical)
        {
            Knob.Size = Knob.Size with { Y = knobLength };
            Knob.Y = Object.Corner.Y + track - knobFrom - knobLength * (1 - Knob.Pivot.Y);
        }
        else
        {
            Knob.Size = Knob.Size with { X = knobLength };
            Knob.X = Object.Corner.X + knobFrom + knobLength * Knob.Pivot.X;
        }
    }

    float PointedAlong
    {
        get
        {
            var at = Object.ToLocal(Pointer.Position) - Object.Corner;
            return IsVertical ? Object.Size.Y - at.Y : at.X;
        }
    }

    void Take()
    {
        grip = PointedAlong - knobFrom;
        // If the press was beside the knob, the middle of the knob jumps to the pointer.
        if (grip < 0 || grip > knobLength)
            grip = knobLength / 2;
        Drag();
    }

    void Drag()
    {
        var room = Along(Object.Size) - knobLength;
        if (room <= 0)
            return;
        var position = Math.Clamp((PointedAlong - grip) / room, 0, 1) * Along(View.MaxScroll);
        View.StopMovement();
        View.ScrollPosition = IsVertical
            ? View.ScrollPosition with
            {
                Y = position,
            }
            : View.ScrollPosition with
            {
                X = position,
            };
    }
}
