namespace Kettlorum.Engine;

/// <summary>
/// This part decides where the content comes to rest: on an item, on a page, or on an item of an endless strip.
/// </summary>
public sealed partial class ScrollView
{
    /// <summary>
    /// How quickly the content approaches its target. Within a second, the remaining distance is divided by e to the
    /// power of this.
    /// </summary>
    const float GlideSpeed = 12;

    Vector2? glide;

    /// <summary>
    /// The distance between two resting positions, which is the size of an item with its spacing, or of a page. With
    /// pages, a swipe never turns more than one. If 0, the content can stop anywhere.
    /// </summary>
    public float SnapDistance { get; set; }

    /// <summary>
    /// True for an endless strip, on which the last item is followed by the first again. The items must be <see
    /// cref="SnapDistance"/> apart, and the chosen one rests in the middle of the view.
    /// </summary>
    public bool IsEndless { get; set; }

    /// <summary>
    /// The index of the item or page that the content rests on or is moving to. That's the first one in view or, in an
    /// endless strip, the one in the middle.
    /// </summary>
    public int Index
    {
        get
        {
            if (SnapDistance <= 0)
                return 0;
            var stop = (int)MathF.Round((Along(glide ?? ScrollPosition) - FirstStop) / SnapDistance);
            return IsEndless ? WrapIndex(stop) : stop;
        }
    }

    /// <summary>Glides to an item or page. An endless strip goes in the shorter direction.</summary>
    public void GlideToItem(int index) => GlideTo(PositionOf(index));

    /// <summary>Moves to an item or page immediately.</summary>
    public void JumpToItem(int index)
    {
        StopMovement();
        Layouts.UpdateAll();
        ScrollPosition = Within(PositionOf(index));
        if (IsEndless)
            WrapItems();
    }

    /// <summary>Glides to a <see cref="ScrollPosition"/>, but not past the ends of the content.</summary>
    public void GlideTo(Vector2 position)
    {
        Velocity = default;
        Layouts.UpdateAll();
        glide = Within(position);
    }

    float Along(Vector2 position) => Vertical ? position.Y : position.X;

    Vector2 Join(float along) => Vertical ? ScrollPosition with { Y = along } : ScrollPosition with { X = along };

    int Count => Content.Children.Count;

    int WrapIndex(int stop) => Count == 0 ? 0 : (stop % Count + Count) % Count;

    /// <summary>The <see cref="ScrollPosition"/> at which the first item is chosen.</summary>
    float FirstStop => IsEndless && Count > 0 ? Along(ScrollPosition) + FromMiddle(Content.Children[0]) : 0;

    /// <summary>How far to scroll until an item is in the middle of the view.</summary>
    float FromMiddle(SceneObject item)
    {
        var offset = Content.Position + item.Position + item.Corner + item.Size / 2 - Object.Corner - Object.Size / 2;
        return Vertical ? -offset.Y : offset.X;
    }

    Vector2 PositionOf(int index)
    {
        if (!IsEndless)
            return Join(index * SnapDistance);
        var steps = WrapIndex(index - Index);
        if (steps > Count / 2)
            steps -= Count;
        var currentStop = MathF.Round((Along(glide ?? ScrollPosition) - FirstStop) / SnapDistance);
        return Join(FirstStop + (currentStop + steps) * SnapDistance);
    }

    /// <summary>
    /// Glides to the item or page that is nearest to the point where the content would have stopped without snapping.
    /// </summary>
    void GlideToNearestStop()
    {
        var speed = Vertical ? Velocity.Y : -Velocity.X;
        var stop = MathF.Round((Along(ScrollPosition) - speed / MathF.Log(SpeedKept) - FirstStop) / SnapDistance);
        var isPage = SnapDistance >= Along(Object.Size) * .9f;
        if (isPage)
        {
            var before = MathF.Round((Along(gripPosition) - FirstStop) / SnapDistance);
            stop = Math.Clamp(stop, before - 1, before + 1);
        }
        GlideTo(Join(FirstStop + stop * SnapDistance));
    }

    void Glide(Vector2 target, float seconds)
    {
        var before = Content.Position;
        var position = Vector2.Lerp(target, ScrollPosition, MathF.Exp(-GlideSpeed * seconds));
        var hasArrived = Vector2.Distance(position, target) < .5f;
        ScrollPosition = hasArrived ? target : position;
        Velocity = hasArrived ? default : (Content.Position - before) / seconds;
        if (hasArrived)
            glide = null;
    }

    /// <summary>
    /// For endless strips: if an item is further from the middle of the view than half the length of the strip, moves
    /// it to the other end, which is nearer.
    /// </summary>
    void WrapItems()
    {
        var lap = Count * SnapDistance;
        if (lap <= 0)
            return;
        foreach (var item in Content.ChildList)
        {
            var laps = MathF.Round(FromMiddle(item) / lap);
            if (laps != 0)
                item.Position += (Vertical ? Vector2.UnitY : -Vector2.UnitX) * laps * lap;
        }
    }
}
