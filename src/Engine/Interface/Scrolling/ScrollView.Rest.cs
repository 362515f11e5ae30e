namespace Kettlorum.Engine;

/// <summary>Where it comes to rest: on items, on pages, or on one item of a strip without ends.</summary>
public sealed partial class ScrollView
{
    /// <summary>How quickly a glide nears its end: in each second, e to this power times.</summary>
    const float GlideSpeed = 12;

    Vector2? glide;

    /// <summary>
    /// Comes to rest only at multiples of this: the size of an item with its spacing, or of a page, of which a swipe turns one at a time.
    /// 0: anywhere.
    /// </summary>
    public float SnapsEvery { get; set; }

    /// <summary>
    /// The children of the content, which stand <see cref="SnapsEvery"/> apart, come round again and again, and rest in the middle of the view.
    /// </summary>
    public bool IsEndless { get; set; }

    /// <summary>The item or page that it rests on or is on its way to: the first in view, or that in the middle of an endless strip.</summary>
    public int Index
    {
        get
        {
            if (SnapsEvery <= 0)
                return 0;
            var stop = (int)MathF.Round((Along(glide ?? Place) - FirstStop) / SnapsEvery);
            return IsEndless ? Lapped(stop) : stop;
        }
    }

    /// <summary>Glides to an item or page; in an endless strip, the short way.</summary>
    public void GoTo(int index) => GlideTo(PlaceOf(index));

    /// <summary>Is there at once.</summary>
    public void JumpTo(int index)
    {
        StopMovement();
        Layouts.Settle();
        Place = Within(PlaceOf(index));
        if (IsEndless)
            BringRound();
    }

    /// <summary>Glides to a <see cref="Place"/>, as far as the content goes.</summary>
    public void GlideTo(Vector2 place)
    {
        Velocity = default;
        Layouts.Settle();
        glide = Within(place);
    }

    float Along(Vector2 place) => Vertical ? place.Y : place.X;

    Vector2 Join(float along) => Vertical ? Place with { Y = along } : Place with { X = along };

    int Count => Content.Children.Count;

    int Lapped(int stop) => Count == 0 ? 0 : (stop % Count + Count) % Count;

    /// <summary>The place that has the first item where it rests.</summary>
    float FirstStop => IsEndless && Count > 0 ? Along(Place) + FromMiddle(Content.Children[0]) : 0;

    /// <summary>How far an item has to go until it stands in the middle of the view.</summary>
    float FromMiddle(SceneObject item)
    {
        var way = Content.Position + item.Position + item.Corner + item.Size / 2 - Object.Corner - Object.Size / 2;
        return Vertical ? -way.Y : way.X;
    }

    Vector2 PlaceOf(int index)
    {
        if (!IsEndless)
            return Join(index * SnapsEvery);
        var steps = Lapped(index - Index);
        if (steps > Count / 2)
            steps -= Count;
        var now = MathF.Round((Along(glide ?? Place) - FirstStop) / SnapsEvery);
        return Join(FirstStop + (now + steps) * SnapsEvery);
    }

    /// <summary>Glides on to the stop next to where it would have coasted.</summary>
    void ComeToRest()
    {
        var speed = Vertical ? Velocity.Y : -Velocity.X;
        var stop = MathF.Round((Along(Place) - speed / MathF.Log(SpeedKept) - FirstStop) / SnapsEvery);
        var isPage = SnapsEvery >= Along(Object.Size) * .9f;
        if (isPage)
        {
            var before = MathF.Round((Along(gripPlace) - FirstStop) / SnapsEvery);
            stop = Math.Clamp(stop, before - 1, before + 1);
        }
        GlideTo(Join(FirstStop + stop * SnapsEvery));
    }

    void Glide(Vector2 target, float seconds)
    {
        var before = Content.Position;
        var place = Vector2.Lerp(target, Place, MathF.Exp(-GlideSpeed * seconds));
        var isThere = Vector2.Distance(place, target) < .5f;
        Place = isThere ? target : place;
        Velocity = isThere ? default : (Content.Position - before) / seconds;
        if (isThere)
            glide = null;
    }

    /// <summary>Items that are more than half a lap away are nearer on the other side.</summary>
    void BringRound()
    {
        var lap = Count * SnapsEvery;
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
