namespace Kettlorum.Engine;

/// <summary>Where it comes to rest: on items or on pages.</summary>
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

    /// <summary>The item or page that it rests on or is on its way to.</summary>
    public int Index => SnapsEvery <= 0 ? 0 : (int)MathF.Round(Along(glide ?? Place) / SnapsEvery);

    /// <summary>Glides to an item or page.</summary>
    public void GoTo(int index) => GlideTo(Join(index * SnapsEvery));

    /// <summary>Is there at once.</summary>
    public void JumpTo(int index)
    {
        StopMovement();
        Layouts.Settle();
        Place = Within(Join(index * SnapsEvery));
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

    /// <summary>Glides on to the stop next to where it would have coasted.</summary>
    void ComeToRest()
    {
        var speed = Vertical ? Velocity.Y : -Velocity.X;
        var stop = MathF.Round((Along(Place) - speed / MathF.Log(SpeedKept)) / SnapsEvery);
        var isPage = SnapsEvery >= Along(Object.Size) * .9f;
        if (isPage)
        {
            var before = MathF.Round(Along(gripPlace) / SnapsEvery);
            stop = Math.Clamp(stop, before - 1, before + 1);
        }
        GoTo((int)stop);
    }

    void Glide(Vector2 target, float seconds)
    {
        var before = Content.Position;
        var place = Vector2.Lerp(target, Place, MathF.Exp(-GlideSpeed * seconds));
        var isThere = Vector2.Distance(place, target) < .5f;
        Place = isThere ? target : place;
        Velocity = isThere ? default : (Content.Position - before) / seconds;
        if (isThere) glide = null;
    }
}
