namespace Kettlorum.Game.Day;

/// <summary>One step of a lesson: what the host says, what is lit and pointed at, and what must happen before the next.</summary>
public sealed partial class TutoElement : Component
{
    /// <summary>A hole this many times as large leaves nothing dark.</summary>
    const float WideOpen = 12;

    const float HoleSeconds = .5f;
    const float ArrowSeconds = .5f;
    const float ArrowWay = 10;
    const float AimPace = 6;
    const float LookSeconds = .2f;

    static readonly Vector2 usualLight = new(140, 150);

    /// <summary>Which step, from 0 on.</summary>
    public int order;

    public string text_identifier = "";

    /// <summary>Seconds until the next step comes by itself; 0: it waits for its conditions.</summary>
    public float delay_next;

    /// <summary>Seconds until the player may go on before that. 0 leaves it to the lesson.</summary>
    public float delay_skip;

    /// <summary>What must still happen. What must happen twice stands here twice.</summary>
    public List<string> conditions = [];

    /// <summary>What on the floor it is about, by name. Empty: it stays where it is.</summary>
    public string spot_position = "";

    /// <summary>The middle of the hole, seen from the middle of what it shows.</summary>
    public Vector2 spotPositionOffset;

    public SceneObject[] holes = [];
    public SceneObject[] arrows = [];
    public ReplaceDTO[] replaces = [];

    Vector2[] holes_scale = [];
    bool conditional;

    /// <summary>What the hand points at.</summary>
    Machine? aim;

    /// <summary>Where the finger's tip is when the hand rests, seen from here.</summary>
    Vector2 tip;

    float sinceLook;

    protected override void Created()
    {
        conditional = conditions.Count > 0;
        holes_scale = Array.ConvertAll(holes, static hole => hole.Scale);
        foreach (var hole in holes)
            hole.Scale = new(WideOpen);
        Object.Active = false;
    }

    /// <summary>What is lit, or would be if this step lit its machine as the others do, with the hand. Null for one that is about nothing on the floor.</summary>
    internal (Vector2 Low, Vector2 High)? Area
    {
        get
        {
            if (holes is [] && spot_position.Length == 0)
                return null;
            var half = (holes is [var hole, ..] ? hole.Size : usualLight) / 2;
            var low = Object.WorldPosition - half;
            var high = Object.WorldPosition + half;
            foreach (var arrow in arrows)
            {
                low = Vector2.Min(low, arrow.Bounds.Low);
                high = Vector2.Max(high, arrow.Bounds.High);
            }
            return (low, high);
        }
    }

    public void Show()
    {
        Object.Active = true;
        if (spot_position.Length > 0 && WorldIso.instance.GetPoke(spot_position) is { } thing)
        {
            Object.Position = thing.Object.Position + thing.GetCenter() + spotPositionOffset;
            aim = arrows.Length > 0 ? thing as Machine : null;
        }
        if (arrows is [var hand, ..])
            tip = Object.ToLocal(PointingHand.TipOf(hand));
        foreach (var arrow in arrows)
            arrow.MoveXTo(arrow.X - ArrowWay, ArrowSeconds).Loop(yoyo: true).Real();
        PointAtAim();
    }

    protected override void Step()
    {
        sinceLook += Time.RealDelta;
        if (sinceLook >= LookSeconds)
            PointAtAim();
    }

    /// <summary>
    /// A hand must point at what can be tapped. The machine may look otherwise than when the lesson was written, looks otherwise when it is done, and
    /// another may stand before it.
    /// </summary>
    void PointAtAim()
    {
        if (aim?.Object.Need<Silhouette>().Bounds is not var (low, high) || low == high)
            return; // In the day's first moment it is only coming in.
        sinceLook = 0;
        var now = Object.ToWorld(tip);
        if (Scenes.Find<InputRayCaster>() is not { } floor || IsTapped(now))
            return;
        var places =
            from x in Enumerable.Range(0, (int)((high.X - low.X) / AimPace))
            from y in Enumerable.Range(0, (int)((high.Y - low.Y) / AimPace))
            let place = low + new Vector2(x + .5f, y + .5f) * AimPace
            orderby Vector2.DistanceSquared(place, now)
            select place;
        foreach (var place in places)
            if (IsTapped(place))
            {
                Object.WorldPosition += place - now;
                return;
            }

        // Wherever the finger is on its way, and not on the edge: the machine moves while it works.
        bool IsTapped(Vector2 place)
        {
            Vector2[] around = [default, new(-ArrowWay / 2, 0), new(-ArrowWay, 0), new(0, AimPace), new(0, -AimPace)];
            return Array.TrueForAll(around, beside => floor.FindAt(place + beside) == aim);
        }
    }

    /// <summary>What the finger touches at this moment. Null without a hand.</summary>
    internal Vector2? Fingertip => arrows is [var hand, ..] ? PointingHand.TipOf(hand) : null;

    public void Hide() => Object.Active = false;

    /// <summary>Darkens all but what is to be seen. False when that is nothing.</summary>
    public bool ShowHoles()
    {
        for (var i = 0; i < holes.Length; i++)
            Resize(holes[i], holes_scale[i]);
        return holes.Length > 0;
    }

    /// <inheritdoc cref="ShowHoles"/>
    public bool HideHoles()
    {
        foreach (var hole in holes)
            Resize(hole, new(WideOpen));
        return holes.Length > 0;
    }

    static void Resize(SceneObject hole, Vector2 scale)
    {
        Tweens.Kill(hole);
        hole.ScaleTo(scale, HoleSeconds).Real();
    }

    /// <summary>Something has happened. True when that was all that was waited for.</summary>
    public bool CheckCondition(string condition)
    {
        conditions.Remove(condition);
        return conditional && conditions.Count == 0;
    }
}
