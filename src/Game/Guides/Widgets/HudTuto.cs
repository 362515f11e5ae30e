namespace Kettlorum.Game.Guides;

/// <summary>The panel from which the host speaks during a lesson. It stands at the lower edge, and makes room when that is where the lesson is.</summary>
public sealed class HudTuto : Component
{
    const float SlideSeconds = .3f;

    public required AdminFace admin_face;

    public float top_show_pos = 145;
    public float bot_show_pos = -225;
    public float bot_hide_pos = -475;

    public void SetFace(AdminFace.Expression expression) => admin_face.SetFace(expression);

    public void Show() => SlideTo(bot_show_pos);

    /// <summary>He comes in from above.</summary>
    internal void ShowAbove()
    {
        MoveTo((View.Size.Y + Object.Size.Y) / 2);
        SlideTo(top_show_pos);
    }

    /// <summary>At the lower edge he or his bubble would stand before something there.</summary>
    internal bool WouldCover((Vector2 Low, Vector2 High) area)
    {
        var down = new Vector2(0, bot_show_pos - Object.Y);
        return Object.Children.Any(part =>
        {
            // What he has only just said has not got its room yet.
            part.Get<Layout>()?.Rebuild();
            var (low, high) = part.Bounds;
            return area.Low.X < high.X
                && area.High.X > low.X
                && area.Low.Y < (high + down).Y
                && area.High.Y > (low + down).Y;
        });
    }

    public void Hide() => SlideTo(bot_hide_pos).Then(() => Object.Active = false);

    /// <summary>Moves the host up at once.</summary>
    public void MoveTop() => MoveTo(top_show_pos);

    /// <inheritdoc cref="MoveTop"/>
    public void MoveBot() => MoveTo(bot_show_pos);

    void MoveTo(float y)
    {
        Tweens.Kill(this);
        Object.Y = y;
    }

    Tween SlideTo(float y)
    {
        Tweens.Kill(this);
        return Object.MoveYTo(y, SlideSeconds).OwnedBy(this).Real();
    }
}
