using System.Numerics;

namespace Kettlorum.Engine;

/// <summary>Shows how much of a scroll view is seen, and where, by a knob that can be dragged. It runs along the longer side of its object.</summary>
public sealed class ScrollBar : Control
{
    const float ShortestKnob = 24;

    float grip;

    public required ScrollView View { get; init; }

    /// <summary>A child of this object. It is switched off while there is nothing to scroll.</summary>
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
        var reach = Along(View.Reach);
        Knob.Active = reach > 0;
        if (reach <= 0) return;
        var (track, seen) = (Along(Object.Size), Along(View.Object.Size));
        var length = Math.Clamp(track * seen / (seen + reach), Math.Min(ShortestKnob, track), track);
        var from = (track - length) * Math.Clamp(Along(View.Place) / reach, 0, 1);
        Knob.Size = IsVertical ? Knob.Size with { Y = length } : Knob.Size with { X = length };
        var corner = IsVertical ? new Vector2(Knob.X - Knob.Pivot.X * Knob.Size.X, Object.Corner.Y + track - from - length) : new(Object.Corner.X + from, Knob.Y - Knob.Pivot.Y * Knob.Size.Y);
        Knob.Position = corner + Knob.Pivot * Knob.Size;
    }

    /// <summary>How far along the track the pointer is.</summary>
    float Pointed
    {
        get
        {
            var at = Object.ToLocal(Pointer.Position) - Object.Corner;
            return IsVertical ? Object.Size.Y - at.Y : at.X;
        }
    }

    float KnobFrom
    {
        get
        {
            var corner = Knob.Position + Knob.Corner - Object.Corner;
            return IsVertical ? Object.Size.Y - corner.Y - Knob.Size.Y : corner.X;
        }
    }

    void Take()
    {
        var length = Along(Knob.Size);
        grip = Pointed - KnobFrom;
        // Beside the knob: it comes to the pointer.
        if (grip < 0 || grip > length) grip = length / 2;
        Drag();
    }

    void Drag()
    {
        var room = Along(Object.Size) - Along(Knob.Size);
        if (room <= 0) return;
        var place = (Pointed - grip) / room * Along(View.Reach);
        View.StopMovement();
        View.Place = Vector2.Clamp(IsVertical ? View.Place with { Y = place } : View.Place with { X = place }, default, View.Reach);
    }
}
