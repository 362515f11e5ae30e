namespace Kettlorum.Game.Interface;

/// <remarks>
/// Adds swiping. If a swipe is long or fast enough, it turns the page. Otherwise, the page slides back.
/// </remarks>
public partial class SwitchScreen
{
    public bool CanSwip = true;

    /// <summary>The area in which a swipe has to begin. Null for anywhere.</summary>
    public SceneObject? contentArea;

    /// <summary>
    /// Fractions of the page's width, in this order: how far the pointer must move before the page follows it, how far
    /// the page must be dragged to be turned, and how far the pointer must move per frame for a fling.
    /// </summary>
    public float drag_threshold = .05f;
    public float change_screen_threshold = .3f;
    public float min_velocity_threshold = .01f;

    bool flag_mouse_down;
    float drag_amount;
    float last_dt_x;
    float lastMousePosition;

    public float DragThreshold => drag_threshold * ScreenSize;
    public float MinVelocityThreshold => min_velocity_threshold * ScreenSize;

    protected override void Step()
    {
        if (!CanSwip || screens.Count == 0)
            return;
        // The swipe starts where the pointer was pressed. In a slow frame, the pointer may already have moved on, or
        // even finished the swipe.
        if (Pointer.WasPressed)
        {
            last_dt_x = 0;
            lastMousePosition = Pointer.PressedAt.X;
        }
        if (Pointer.WasPressed && !isMoving)
            flag_mouse_down = contentArea?.BoundsContain(Pointer.PressedAt) ?? true;
        if (flag_mouse_down && (Pointer.IsDown || Pointer.WasReleased))
            DragBy(Pointer.Position.X - lastMousePosition);
        if (!Pointer.IsDown && flag_mouse_down)
            EndDrag();
        lastMousePosition = Pointer.Position.X;
    }

    void DragBy(float distance)
    {
        drag_amount += MathF.Abs(distance);
        if (drag_amount <= DragThreshold)
            return;
        cont_screens.X = Math.Clamp(cont_screens.X + distance, -ScreenSize * Last, 0);
        // The pointer is released partway through the last frame, so its movement in that frame may look too slow for a
        // fling. If the movement before it was faster, that one is kept.
        if (Pointer.IsDown || MathF.Abs(distance) > MathF.Abs(last_dt_x))
            last_dt_x = distance;
    }

    void EndDrag()
    {
        var offset = cont_screens.X + ScreenSize * CurrentIndex;
        var isSwipe = offset != 0 && drag_amount > DragThreshold;
        drag_amount = 0;
        flag_mouse_down = false;
        if (!isSwipe)
            return;
        var isTurned =
            MathF.Abs(last_dt_x) >= MinVelocityThreshold || MathF.Abs(offset) >= ScreenSize * change_screen_threshold;
        GoTo(isTurned ? Math.Clamp(CurrentIndex - Math.Sign(offset), 0, Last) : CurrentIndex, duration);
    }
}
