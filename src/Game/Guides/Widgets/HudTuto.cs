namespace Kettlorum.Game.Guides;

/// <summary>
/// The panel in which the host speaks during a day's lessons. It's at the bottom of the screen, or at the top if it
/// would cover what the lesson shows.
/// </summary>
public sealed class HudTuto : Component
{
    const float SlideSeconds = .3f;

    public required AdminFace admin_face;

    public float top_show_pos = 145;
    public float bot_show_pos = -225;
    public float bot_hide_pos = -475;

    public void SetFace(AdminFace.Expression expression) => admin_face.SetFace(expression);

    public void Show() => SlideTo(bot_show_pos);

    /// <summary>Slides the host in from the top.</summary>
    internal void ShowAbove()
    {
        MoveTo((View.Size.Y + Object.Size.Y) / 2);
        SlideTo(top_show_pos);
    }

    /// <summary>Returns true if the host or his speech bubble would cover an area if they were at the bottom.</summary>
    internal bool WouldCover((Vector2 Low, Vector2 High) area)
    {
        var offset = new Vector2(0, bot_show_pos - Object.Y);
        return Object.Children.Any(part =>
        {
            // The bubble may not have the size of its latest text yet.
            part.Get<Layout>()?.Rebuild();
            var (low, high) = part.Bounds;
            return area.Low.X < high.X
                && area.High.X > low.X
                && area.Low.Y < (high + offset).Y
                && area.High.Y > (low + offset).Y;
        });
    }

    public void Hide() => SlideTo(bot_hide_pos).Then(() => Object.Active = false);

    /// <summary>Moves the panel to the top without an animation.</summary>
    public void MoveTop() => MoveTo(top_show_pos);

    /// <summary>Moves the panel to the bottom without an animation.</summary>
    public void MoveBot() => MoveTo(bot_show_pos);

    void MoveTo(float y)
    {
        Tweens.Kill(this);
        Object.Y = y;
    }

    Tween SlideTo(float y)
    {
        Tweens.Kill(this);
        return Object.MoveYTo(y, SlideSeconds).OwnedBy(this).InRealTime();
    }
}
