namespace Kettlorum.Game.Day;

/// <summary>
/// One step of a lesson: what the host says, what is lit, what the hand points at, and what must
/// happen before the next step.
/// </summary>
public sealed partial class TutoElement : Component
{
    /// <summary>The scale at which a hole in the darkness is so large that nothing is dark.</summary>
    const float FullScreenHoleScale = 12;

    const float HoleSeconds = .5f;
    const float ArrowSeconds = .5f;
    const float ArrowDistance = 10;
    const float AimGridStep = 6;
    const float AimIntervalSeconds = .2f;

    static readonly Vector2 usualHoleSize = new(140, 150);

    /// <summary>The index of the step, from 0.</summary>
    public int order;

    public string text_identifier = "";

    /// <summary>
    /// Seconds after which the next step follows by itself. 0 if it only follows once the conditions are fulfilled.
    /// </summary>
    public float delay_next;

    /// <summary>Seconds until the player may skip the step. 0 for the usual time.</summary>
    public float delay_skip;

    /// <summary>
    /// The conditions that aren't fulfilled yet. If something must happen twice, it is in the list twice.
    /// </summary>
    public List<string> conditions = [];

    /// <summary>
    /// The name of the object on the floor that the step is about. Empty if the step stays where it is.
    /// </summary>
    public string spot_position = "";

    /// <summary>The offset from the middle of the object to the middle of the lit area.</summary>
    public Vector2 spotPositionOffset;

    /// <summary>The lit areas, which are holes in the darkness.</summary>
    public SceneObject[] holes = [];

    public SceneObject[] arrows = [];
    public ReplaceDTO[] replaces = [];

    Vector2[] holes_scale = [];
    bool conditional;

    /// <summary>The machine that the hand points at, or null if it doesn't point at one.</summary>
    Machine? aim;

    /// <summary>Where the fingertip is while the hand rests, relative to this object.</summary>
    Vector2 tip;

    float secondsSinceAim;

    protected override void Created()
    {
        conditional = conditions.Count > 0;
        holes_scale = Array.ConvertAll(holes, static hole => hole.Scale);
        foreach (var hole in holes)
            hole.Scale = new(FullScreenHoleScale);
        Object.Active = false;
    }

    /// <summary>
    /// The area of the floor that must not be covered during this step: the lit area and the hand. If the step lights
    /// nothing, the usual size of a lit area is assumed. Null if the step isn't about anything on the floor.
    /// </summary>
    internal (Vector2 Low, Vector2 High)? Area
    {
        get
        {
            if (holes is [] && spot_position.Length == 0)
                return null;
            var halfSize = (holes is [var hole, ..] ? hole.Size : usualHoleSize) / 2;
            var low = Object.WorldPosition - halfSize;
            var high = Object.WorldPosition + halfSize;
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
            arrow.MoveXTo(arrow.X - ArrowDistance, ArrowSeconds).Loop(yoyo: true).InRealTime();
        PointAtAim();
    }

    protected override void Step()
    {
        secondsSinceAim += Time.RealDelta;
        if (secondsSinceAim >= AimIntervalSeconds)
            PointAtAim();
    }

    /// <summary>
    /// Moves the hand to a part of the machine that can be tapped. This is repeated because the machine may look
    /// different from when the lesson was written, changes when the dish is done, and can be covered by another
    /// machine.
    /// </summary>
    void PointAtAim()
    {
        if (aim?.Object.GetRequired<Silhouette>().Bounds is not var (low, high) || low == high)
            return; // At the very start of the day, the machine isn't visible yet.
        secondsSinceAim = 0;
        var fingertip = Object.ToWorld(tip);
        if (Scenes.Find<InputRayCaster>() is not { } floor || IsTapped(fingertip))
            return;
        var points =
            from x in Enumerable.Range(0, (int)((high.X - low.X) / AimGridStep))
            from y in Enumerable.Range(0, (int)((high.Y - low.Y) / AimGridStep))
            let point = low + new Vector2(x + .5f, y + .5f) * AimGridStep
            orderby Vector2.DistanceSquared(point, fingertip)
            select point;
        foreach (var point in points)
            if (IsTapped(point))
            {
                Object.WorldPosition += point - fingertip;
                return;
            }

        // Tests every point that the fingertip passes as the hand moves to and fro, and some points around it, because
        // the machine moves while it works.
        bool IsTapped(Vector2 point)
        {
            Vector2[] offsets =
            [
                default,
                new(-ArrowDistance / 2, 0),
                new(-ArrowDistance, 0),
                new(0, AimGridStep),
                new(0, -AimGridStep),
            ];
            return Array.TrueForAll(offsets, offset => floor.FindAt(point + offset) == aim);
        }
    }

    /// <summary>Where the fingertip is at this moment, or null if there is no hand.</summary>
    internal Vector2? Fingertip => arrows is [var hand, ..] ? PointingHand.TipOf(hand) : null;

    public void Hide() => Object.Active = false;

    /// <summary>Darkens everything except for the lit areas. Returns false if there are none.</summary>
    public bool ShowHoles()
    {
        for (var i = 0; i < holes.Length; i++)
            Resize(holes[i], holes_scale[i]);
        return holes.Length > 0;
    }

    /// <summary>Widens the lit areas until nothing is dark. Returns false if there are none.</summary>
    public bool HideHoles()
    {
        foreach (var hole in holes)
            Resize(hole, new(FullScreenHoleScale));
        return holes.Length > 0;
    }

    static void Resize(SceneObject hole, Vector2 scale)
    {
        Tweens.Kill(hole);
        hole.ScaleTo(scale, HoleSeconds).InRealTime();
    }

    /// <summary>Reports that something has happened. Returns true if that was the last missing condition.</summary>
    public bool CheckCondition(string condition)
    {
        conditions.Remove(condition);
        return conditional && conditions.Count == 0;
    }
}
