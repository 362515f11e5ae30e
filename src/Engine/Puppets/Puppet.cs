namespace Kettlorum.Engine;

/// <summary>
/// A person from rig.xml, in their clothes and with the animations of motion.xml. The object's position is the point
/// between their feet. Animations are played either by an <see cref="Animator"/> on the same object, or with <see
/// cref="Play"/>. Animations keep their timing even without a window.
/// </summary>
public sealed class Puppet : Drawn
{
    const float BlendSeconds = .1f;

    /// <summary>The scale of a dish in a hand.</summary>
    public const float DishSize = .8f;

    /// <summary>The position of a dish in a hand, relative to the hand.</summary>
    public static readonly Vector2 DishPlace = new(0, 13);

    /// <summary>
    /// The current pose. All puppets share it, because each of them computes its pose again just before it's used.
    /// </summary>
    static readonly Pose pose = new();

    readonly Costume costume;
    readonly Vector3[] previousPose = new Vector3[Motion.Moves];
    Motion motion = Puppets.Motion("stop");
    double time;
    float blended = 1;
    bool hasExternalTime;
    Clip.CallList calls;

    public Puppet(string name)
        : this(Puppets.Person(name)) { }

    public Puppet(Person person)
    {
        Who = person;
        costume = new(person);
        calls = new(motion, time);
    }

    public Person Who { get; }

    /// <summary>True if the person is seen from behind.</summary>
    public bool IsBack { get; set; }

    /// <summary>
    /// The facial expression, such as "delighted", "happy", "neutral", "annoyed" or "furious". If null, the animation
    /// chooses it.
    /// </summary>
    public string? Mood { get; set; }

    /// <summary>
    /// The dish in the near hand, or null. Dishes always stay upright. The dish in the far hand is in <see
    /// cref="FarDish"/>.
    /// </summary>
    public Picture? NearDish { get; set; }
    public Picture? FarDish { get; set; }

    public bool HasShadow { get; set; } = true;

    /// <summary>Raised for events in an animation, with their names, such as "step", "bite" or "land".</summary>
    public event Action<string>? Happened;

    /// <summary>
    /// Puts on items of the wardrobe, or files from art/people. An item replaces the previous one of its kind.
    /// </summary>
    public void Wear(params ReadOnlySpan<string> things)
    {
        foreach (var thing in things)
            costume.PutOn(thing);
    }

    /// <summary>Colours by class, which override those of the clothes: "hair:#8A4B32 shirt:#F0564A".</summary>
    public string Colours
    {
        get => costume.Colours;
        set => costume.Colours = value;
    }

    /// <summary>Plays an animation without an animator.</summary>
    public void Play(string name, float from = 0)
    {
        hasExternalTime = false;
        var next = Puppets.Motion(name);
        Change(next);
        time = from * next.Seconds;
        calls = new(next, time);
    }

    /// <summary>
    /// Freezes the person at one moment of an animation, given as a fraction from 0 (its beginning) to 1 (its end).
    /// </summary>
    public void Hold(string name, float at)
    {
        var pose = Puppets.Motion(name);
        ShowMoment(pose, at * pose.Seconds);
    }

    /// <summary>
    /// Returns the position of a body part on the screen. The part is given by name, such as "head" or "hand-near".
    /// </summary>
    public Vector2 PointOf(string part)
    {
        var rig = TakePose(out var transform);
        return (FlipY(pose[rig[part]]) * transform).Translation;
    }

    /// <summary>
    /// The current height of the person with their clothes, in units, before the object's scale is applied.
    /// </summary>
    public float Top
    {
        get
        {
            var top = 0f;
            foreach (var slot in TakePose(out _).SlotsIn(pose))
            {
                if (slot.IsHeld || PictureOf(slot, "happy") is not { } picture)
                    continue;
                var partTransform = FlipY(pose[slot]);
                var low = -picture.Size * picture.Origin;
                foreach (
                    var corner in (ReadOnlySpan<Vector2>)
                        [low, low + picture.Size with { Y = 0 }, low + picture.Size with { X = 0 }, low + picture.Size]
                )
                    top = Math.Max(top, Vector2.Transform(corner, partTransform).Y);
            }
            return top * Who.Size;
        }
    }

    /// <summary>Called by an animator to show a moment of an animation.</summary>
    internal void ShowMoment(Motion next, double at)
    {
        hasExternalTime = true;
        if (next != motion)
            Change(next);
        time = at;
    }

    internal void RaiseHappened(string eventName) => Happened?.Invoke(eventName);

    void Change(Motion next)
    {
        // Until a person has appeared on the screen, there's no previous pose from which to blend.
        if (IsAwake)
        {
            Pose.Read(motion, time, previousPose, blended, previousPose);
            blended = 0;
        }
        motion = next;
    }

    // Runs after all animators, so that puppets with and without an animator are at the same point in time.
    protected internal override void LateStep()
    {
        blended = Math.Min(1, blended + Time.RealDelta / BlendSeconds);
        if (hasExternalTime)
            return;
        time += Time.Delta;
        while (calls.TryTakeNext(time, int.MaxValue, out var eventName))
            RaiseHappened(eventName);
    }

    protected internal override void Draw(Painter painter, float opacity)
    {
        // Some characters consist of two puppets, one for each direction. The puppet that should be invisible has a
        // scale of 0.
        if (Object.WorldTransform.GetDeterminant() == 0)
            return;
        var rig = TakePose(out var transform);
        Ink ink = Tint.Fade(opacity);
        if (HasShadow)
            DrawShadow(painter, transform, ink);
        var face = Mood ?? motion.Word(Sign.Face, time) ?? "happy";
        foreach (var slot in rig.SlotsIn(pose))
        {
            var partTransform = FlipY(pose[slot]) * transform;
            if (slot.IsHeld)
                Hold(painter, slot.IsFar ? FarDish : NearDish, partTransform, ink);
            else if (PictureOf(slot, face) is { } picture)
                painter.Draw(picture, partTransform, picture.Size, picture.Origin, ink);
        }
    }

    Picture? PictureOf(Slot slot, string face)
    {
        if (slot.Prop is { } prop)
            return motion.Word(prop, time) is { } word and not "none" ? costume.Prop(word) : null;
        var isBlinking = slot.Name == "eyes" && motion.Word(Sign.Eyes, time) == "blink";
        return costume.Part(isBlinking ? "blink" : slot.Art, face);
    }

    /// <summary>
    /// Computes the current pose, and returns the skeleton for the visible side, front or back. The animation can turn
    /// the person by a number of quarter turns.
    /// </summary>
    Rig TakePose(out Matrix3x2 transform)
    {
        var turns = (IsBack ? 2 : 0) + (motion.Word(Sign.Turn, time) is { } turn ? turn[0] - '0' : 0);
        var rig = turns % 4 < 2 ? Puppets.Front : Puppets.Back;
        pose.Take(Who, rig, motion, time, previousPose, blended);
        transform = Matrix3x2.CreateScale(turns % 2 == 0 ? Who.Size : -Who.Size, Who.Size) * Object.WorldTransform;
        return rig;
    }

    static void Hold(Painter painter, Picture? dish, in Matrix3x2 hand, in Ink ink)
    {
        if (dish is not null)
            painter.Draw(
                dish,
                Matrix3x2.CreateScale(DishSize) * Matrix3x2.CreateTranslation(DishPlace) * hand,
                dish.Size,
                dish.Origin,
                ink
            );
    }

    static void DrawShadow(Painter painter, in Matrix3x2 transform, in Ink ink)
    {
        var shadow = Pictures.FromPainting(
            "puppet-shadow",
            new(52, 24),
            new(.5f, .5f),
            static canvas =>
            {
                using var paint = new SkiaSharp.SKPaint { IsAntialias = true, Color = new(0x3E, 0x23, 0x40, 36) };
                canvas.DrawOval(28, 12, 24, 10, paint);
                paint.Color = paint.Color.WithAlpha(41);
                canvas.DrawOval(27, 12, 18, 7, paint);
            }
        );
        painter.Draw(shadow, Matrix3x2.CreateScale(1 - pose.Jump / 90) * transform, shadow.Size, shadow.Origin, ink);
    }

    /// <summary>Converts a transform from a drawing, where y points down, to the screen, where y points up.</summary>
    static Matrix3x2 FlipY(in Matrix3x2 matrix) =>
        new(matrix.M11, -matrix.M12, -matrix.M21, matrix.M22, matrix.M31, -matrix.M32);
}
