namespace Kettlorum.Engine;

/// <summary>This part handles dragging and the mouse wheel.</summary>
public sealed partial class ScrollView
{
    /// <summary>How far one notch of the wheel scrolls, in units.</summary>
    const float WheelStep = 90;

    readonly WheelStepper wheelStepper = new();
    Vector2 grip;
    Vector2 gripPosition;

    void BeginDrag()
    {
        var movement = Pointer.Position - Pointer.PressedAt;
        if (!CanMove(movement) && (IsWantedByParent(movement) || !CanMove(new(movement.Y, movement.X))))
        {
            // Lets a parent take the drag. If none does, the press can still become a click.
            Pointer.PassUp();
            return;
        }
        StopMovement();
        IsDragging = true;
        // Starts from the point at which the press became a drag. In a slow frame, the pointer may already be far
        // beyond that point.
        grip = Object.ToLocal(Pointer.PressedAt + movement * (Pointer.DragDistance / movement.Length()));
        gripPosition = ScrollPosition;
        last = Content.Position;
    }

    /// <summary>
    /// Returns true if an outer list can scroll in this direction. When a list is inside another one, the outer list
    /// takes the drags that go across the inner list.
    /// </summary>
    bool IsWantedByParent(Vector2 movement)
    {
        for (
            var at = Object.Parent?.GetInParents<ScrollView>();
            at is not null;
            at = at.Object.Parent?.GetInParents<ScrollView>()
        )
            if (at.CanMove(movement))
                return true;
        return false;
    }

    bool CanMove(Vector2 movement) =>
        MathF.Abs(movement.X) > MathF.Abs(movement.Y)
            ? Horizontal && (IsEndless || MaxScroll.X > 0)
            : Vertical && (IsEndless || MaxScroll.Y > 0);

    void Drag()
    {
        var movement = Object.ToLocal(Pointer.Position) - grip;
        var wanted = gripPosition + movement * new Vector2(-1, 1);
        var maxScroll = MaxScroll;
        ScrollPosition = new(
            ResistPastEnd(wanted.X, maxScroll.X, Object.Size.X),
            ResistPastEnd(wanted.Y, maxScroll.Y, Object.Size.Y)
        );
    }

    /// <summary>Makes the content follow the pointer less and less, the further it's dragged past its ends.</summary>
    float ResistPastEnd(float position, float maxScroll, float view)
    {
        var end = Within(position, maxScroll);
        if (Elasticity <= 0 || maxScroll <= 0 || view <= 0)
            return end;
        var overshoot = position - end;
        return end + overshoot / (1 + MathF.Abs(overshoot) / view * 2);
    }

    void EndDrag()
    {
        IsDragging = false;
        // The movement in this last frame only counts if it makes the content faster. The pointer was released before
        // the frame had ended, so the speed measured over the whole frame may be too low.
        if (Time.RealDelta > 0 && SpeedAfter(Time.RealDelta) is var speed && speed.Length() > Velocity.Length())
            Velocity = speed;
        if (SnapDistance > 0)
            GlideToNearestStop();
    }

    void TurnWheel(Vector2 notches)
    {
        if (SnapDistance > 0)
        {
            notches = SnapDistance < Along(Object.Size) ? wheelStepper.Step(notches) : wheelStepper.TurnPage(notches);
            if (notches == default)
                return;
        }
        // A list that only scrolls horizontally also reacts to an ordinary wheel.
        var direction = new Vector2(notches.X - (Vertical ? 0 : notches.Y), -notches.Y);
        var from = glide ?? ScrollPosition;
        if (SnapDistance > 0)
            GlideToItem(Index + Math.Sign(Along(direction)));
        else
            GlideTo(from + direction * WheelStep);
        // Once the list has reached its end, the wheel scrolls the parent list instead.
        if (glide == Within(from))
            Pointer.PassUp();
    }
}
