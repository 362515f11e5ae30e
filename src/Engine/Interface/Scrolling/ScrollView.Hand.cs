namespace Kettlorum.Engine;

/// <summary>This part handles dragging and the mouse wheel.</summary>
public sealed partial class ScrollView
{
    /// <summary>How far one notch of the wheel scrolls, in units.</summary>
    const float WheelStep = 90;

    readonly WheelStepper flick = new();
    Vector2 grip;
    Vector2 gripPlace;

    void BeginDrag()
    {
        var way = Pointer.Position - Pointer.PressedAt;
        if (!CanMove(way) && (IsWantedAbove(way) || !CanMove(new(way.Y, way.X))))
        {
            // Lets a parent take the drag. If none does, the press can still become a click.
            Pointer.PassUp();
            return;
        }
        StopMovement();
        IsDragging = true;
        // Starts from the point at which the press became a drag. In a slow frame, the pointer may already be far
        // beyond that point.
        grip = Object.ToLocal(Pointer.PressedAt + way * (Pointer.DragDistance / way.Length()));
        gripPlace = ScrollPosition;
        last = Content.Position;
    }

    /// <summary>
    /// Returns true if an outer list can scroll in this direction. When a list is inside another one, the outer list
    /// takes the drags that go across the inner list.
    /// </summary>
    bool IsWantedAbove(Vector2 way)
    {
        for (
            var at = Object.Parent?.GetInParents<ScrollView>();
            at is not null;
            at = at.Object.Parent?.GetInParents<ScrollView>()
        )
            if (at.CanMove(way))
                return true;
        return false;
    }

    bool CanMove(Vector2 way) =>
        MathF.Abs(way.X) > MathF.Abs(way.Y)
            ? Horizontal && (IsEndless || MaxScroll.X > 0)
            : Vertical && (IsEndless || MaxScroll.Y > 0);

    void Drag()
    {
        var way = Object.ToLocal(Pointer.Position) - grip;
        var wanted = gripPlace + way * new Vector2(-1, 1);
        var reach = MaxScroll;
        ScrollPosition = new(
            ResistPastEnd(wanted.X, reach.X, Object.Size.X),
            ResistPastEnd(wanted.Y, reach.Y, Object.Size.Y)
        );
    }

    /// <summary>Past the ends, the content moves less and less, the further the pointer goes.</summary>
    float ResistPastEnd(float place, float reach, float view)
    {
        var end = Within(place, reach);
        if (Elasticity <= 0 || reach <= 0 || view <= 0)
            return end;
        var beyond = place - end;
        return end + beyond / (1 + MathF.Abs(beyond) / view * 2);
    }

    void EndDrag()
    {
        IsDragging = false;
        // The movement in this last frame counts, too. But the pointer was released before the frame had ended, so the
        // speed measured over the whole frame may be too low. That's why the higher of the two speeds is used.
        if (Time.RealDelta > 0 && SpeedAfter(Time.RealDelta) is var speed && speed.Length() > Velocity.Length())
            Velocity = speed;
        if (SnapDistance > 0)
            GlideToNearestStop();
    }

    void TurnWheel(Vector2 notches)
    {
        if (SnapDistance > 0)
        {
            notches = SnapDistance < Along(Object.Size) ? flick.Step(notches) : flick.TurnPage(notches);
            if (notches == default)
                return;
        }
        // A list that only scrolls horizontally also reacts to an ordinary wheel.
        var way = new Vector2(notches.X - (Vertical ? 0 : notches.Y), -notches.Y);
        var from = glide ?? ScrollPosition;
        if (SnapDistance > 0)
            GlideToItem(Index + Math.Sign(Along(way)));
        else
            GlideTo(from + way * WheelStep);
        // Once the list has reached its end, the wheel scrolls the parent list instead.
        if (glide == Within(from))
            Pointer.PassUp();
    }
}
