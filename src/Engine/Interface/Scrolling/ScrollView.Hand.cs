using System.Numerics;

namespace Kettlorum.Engine;

/// <summary>What pointer and wheel do to it, and where it comes to rest.</summary>
public sealed partial class ScrollView
{
    /// <summary>Units that one notch of the wheel moves.</summary>
    const float WheelStep = 90;

    /// <summary>The share of the way that a glide takes in a second, as a power of e.</summary>
    const float GlideSpeed = 12;

    Vector2 grip, gripPlace;
    Vector2? glide;

    /// <summary>
    /// Comes to rest only at multiples of this: the size of an item with its spacing, or of a page, of which a swipe turns one at a time.
    /// 0: anywhere.
    /// </summary>
    public float SnapsEvery { get; set; }

    /// <summary>The item or page at the beginning of the view, or that it is on its way to.</summary>
    public int Index => SnapsEvery > 0 ? (int)MathF.Round(Along(glide ?? Place) / SnapsEvery) : 0;

    /// <summary>Glides to an item or page.</summary>
    public void GoTo(int index) => GlideTo(Join(index * SnapsEvery));

    /// <summary>Glides to a <see cref="Place"/>, as far as the content goes.</summary>
    public void GlideTo(Vector2 place)
    {
        Velocity = default;
        glide = Within(place);
    }

    /// <summary>The nearest place that the content can go to.</summary>
    Vector2 Within(Vector2 place)
    {
        var (near, here) = (Vector2.Clamp(place, default, Reach), Place);
        return new(Horizontal ? near.X : here.X, Vertical ? near.Y : here.Y);
    }

    float Along(Vector2 place) => Vertical ? place.Y : place.X;
    Vector2 Join(float along) => Vertical ? Place with { Y = along } : Place with { X = along };

    void BeginDrag()
    {
        var way = Pointer.Position - Pointer.PressedAt;
        if (!CanMove(way) && IsWantedAbove(way))
        {
            Pointer.PassUp();
            return;
        }
        StopMovement();
        IsDragging = true;
        (grip, gripPlace) = (Object.ToLocal(Pointer.Position), Place);
    }

    /// <summary>A list in a list: the outer one takes what goes across the inner one.</summary>
    bool IsWantedAbove(Vector2 way)
    {
        for (var at = Object.Parent?.Above<ScrollView>(); at is not null; at = at.Object.Parent?.Above<ScrollView>())
            if (at.CanMove(way)) return true;
        return false;
    }

    bool CanMove(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? Horizontal && Reach.X > 0 : Vertical && Reach.Y > 0;

    void Drag()
    {
        var way = Object.ToLocal(Pointer.Position) - grip;
        var (wanted, reach) = (gripPlace + way * new Vector2(-1, 1), Reach);
        Place = new(Yield(wanted.X, reach.X, Object.Size.X), Yield(wanted.Y, reach.Y, Object.Size.Y));
    }

    /// <summary>Beyond the ends it follows less and less.</summary>
    float Yield(float place, float reach, float view)
    {
        var end = Math.Clamp(place, 0, reach);
        if (Elasticity <= 0 || reach <= 0 || view <= 0) return end;
        var beyond = place - end;
        return end + beyond / (1 + MathF.Abs(beyond) / view * 2);
    }

    void EndDrag()
    {
        IsDragging = false;
        if (SnapsEvery <= 0) return;
        var speed = Vertical ? Velocity.Y : -Velocity.X;
        var rest = (Along(Place) - speed / MathF.Log(SpeedKept)) / SnapsEvery;
        var isPage = SnapsEvery >= Along(Object.Size) * .9f;
        if (isPage) rest = Math.Clamp(rest, MathF.Round(Along(gripPlace) / SnapsEvery) - 1, MathF.Round(Along(gripPlace) / SnapsEvery) + 1);
        GoTo((int)MathF.Round(rest));
    }

    void TurnWheel(Vector2 notches)
    {
        // A strip that runs to the side follows the ordinary wheel too.
        var way = new Vector2(notches.X - (Vertical ? 0 : notches.Y), -notches.Y);
        var from = glide ?? Place;
        if (SnapsEvery > 0) GoTo(Index + MathF.Sign(Along(way)));
        else GlideTo(from + way * WheelStep);
        // At its end it has no more use for the wheel.
        if (glide == Within(from)) Pointer.PassUp();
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
