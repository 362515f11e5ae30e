namespace Kettlorum.Engine;

/// <summary>Runs all tweens, and creates the common kinds.</summary>
public static class Tweens
{
    static readonly List<Tween> running = [];

    public static Tween To(object owner, Func<float> get, Action<float> set, float to, float seconds) =>
        Start(new ValueTween<float>(owner, get, set, to, seconds, static (a, b, progress) => a + (b - a) * progress));

    public static Tween To(object owner, Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds) =>
        Start(new ValueTween<Vector2>(owner, get, set, to, seconds, Vector2.Lerp));

    public static Tween To(object owner, Func<Color> get, Action<Color> set, Color to, float seconds) =>
        Start(new ValueTween<Color>(owner, get, set, to, seconds, Color.Lerp));

    public static Sequence Sequence(object owner) => Start(new Sequence(owner));

    /// <summary>Waits for some seconds. To run code afterwards, use <see cref="Tween.Then"/>.</summary>
    public static Tween Wait(object owner, float seconds) => To(owner, static () => 0, static _ => { }, 1, seconds);

    public static Tween MoveTo(this SceneObject thing, Vector2 to, float seconds) =>
        To(thing, () => thing.Position, value => thing.Position = value, to, seconds);

    public static Tween MoveBy(this SceneObject thing, Vector2 by, float seconds) =>
        Start(
            new ValueTween<Vector2>(
                thing,
                () => thing.Position,
                value => thing.Position = value,
                by,
                seconds,
                Vector2.Lerp,
                Vector2.Add
            )
        );

    public static Tween MoveXTo(this SceneObject thing, float to, float seconds) =>
        To(thing, () => thing.X, value => thing.X = value, to, seconds);

    public static Tween MoveYTo(this SceneObject thing, float to, float seconds) =>
        To(thing, () => thing.Y, value => thing.Y = value, to, seconds);

    public static Tween MoveToWorld(this SceneObject thing, Vector2 to, float seconds) =>
        To(thing, () => thing.WorldPosition, value => thing.WorldPosition = value, to, seconds);

    public static Tween ScaleTo(this SceneObject thing, float to, float seconds) =>
        thing.ScaleTo(new Vector2(to), seconds);

    public static Tween ScaleTo(this SceneObject thing, Vector2 to, float seconds) =>
        To(thing, () => thing.Scale, value => thing.Scale = value, to, seconds);

    public static Tween RotateTo(this SceneObject thing, float to, float seconds) =>
        To(thing, () => thing.Rotation, value => thing.Rotation = value, to, seconds);

    public static Tween FadeTo(this Group group, float opacity, float seconds) =>
        To(group, () => group.Opacity, value => group.Opacity = value, opacity, seconds);

    /// <summary>
    /// Makes the scale swing back and forth, at first by <paramref name="by"/>. The scale ends at <paramref
    /// name="home"/> or, if that is null, at the value that it has when the tween starts. Pass a value if the scale may
    /// still be swinging at that moment.
    /// </summary>
    public static Tween PunchScale(
        this SceneObject thing,
        Vector2 by,
        float seconds,
        int vibrato = 10,
        float elasticity = 1,
        Vector2? home = null
    ) =>
        Start(
            new SwingTween<Vector2>(
                thing,
                () => home ?? thing.Scale,
                value => thing.Scale = value,
                seconds,
                (rest, progress) => rest + by * Punch(progress, vibrato, elasticity)
            )
        );

    public static Tween PunchPosition(
        this SceneObject thing,
        Vector2 by,
        float seconds,
        int vibrato = 10,
        float elasticity = 1
    ) =>
        Start(
            new SwingTween<Vector2>(
                thing,
                () => thing.Position,
                value => thing.Position = value,
                seconds,
                (rest, progress) => rest + by * Punch(progress, vibrato, elasticity)
            )
        );

    public static Tween PunchRotation(
        this SceneObject thing,
        float by,
        float seconds,
        int vibrato = 10,
        float elasticity = 1
    ) =>
        Start(
            new SwingTween<float>(
                thing,
                () => thing.Rotation,
                value => thing.Rotation = value,
                seconds,
                (rest, progress) => rest + by * Punch(progress, vibrato, elasticity)
            )
        );

    /// <summary>
    /// Shakes an object in all directions. The movement gets weaker unless <paramref name="fades"/> is false.
    /// </summary>
    public static Tween Shake(
        this SceneObject thing,
        float strength,
        float seconds,
        int vibrato = 10,
        bool fades = true
    ) =>
        Start(
            new SwingTween<Vector2>(
                thing,
                () => thing.Position,
                value => thing.Position = value,
                seconds,
                (rest, progress) =>
                {
                    var angle = MathF.Floor(progress * vibrato * seconds) * 2.4f;
                    return rest
                        + new Vector2(MathF.Cos(angle), MathF.Sin(angle))
                            * strength
                            * (fades ? 1 - progress : 1)
                            * MathF.Sin(progress * vibrato * seconds % 1 * MathF.PI);
                }
            )
        );

    /// <summary>Moves an object to a position in several hops, each <paramref name="height"/> high.</summary>
    public static Tween JumpTo(this SceneObject thing, Vector2 to, float height, float seconds, int hops)
    {
        var start = Vector2.Zero;
        var progress = 0f;
        return To(
                thing,
                () => progress = 0,
                value =>
                {
                    progress = value;
                    var arc = progress * hops % 1;
                    thing.Position = Vector2.Lerp(start, to, progress) + new Vector2(0, 4 * height * arc * (1 - arc));
                },
                1,
                seconds
            )
            .WithEase(Ease.Linear)
            .AtStart(() => start = thing.Position);
    }

    /// <summary>
    /// Moves an object along some points at a constant speed. At each point, calls <paramref name="reached"/> with its
    /// index, beginning with 0 at the start.
    /// </summary>
    public static Tween MoveAlong(
        this SceneObject thing,
        IReadOnlyList<Vector2> points,
        float seconds,
        Action<int>? reached = null
    )
    {
        if (points.Count == 0)
            throw new ArgumentException("A path needs at least one point.", nameof(points));
        var distances = new float[points.Count];
        for (var i = 1; i < points.Count; i++)
            distances[i] = distances[i - 1] + Vector2.Distance(points[i - 1], points[i]);
        var next = 0;
        var distance = 0f;
        return To(
                thing,
                static () => 0,
                value =>
                {
                    distance = value * distances[^1];
                    var segment = 1;
                    while (segment < points.Count - 1 && distances[segment] < distance)
                        segment++;
                    if (points.Count > 1)
                    {
                        var length = distances[segment] - distances[segment - 1];
                        thing.Position =
                            length == 0
                                ? points[segment]
                                : Vector2.Lerp(
                                    points[segment - 1],
                                    points[segment],
                                    (distance - distances[segment - 1]) / length
                                );
                    }
                    else
                        thing.Position = points[0];
                    for (; next < points.Count && distances[next] <= distance + 1e-3f; next++)
                        reached?.Invoke(next);
                },
                1,
                seconds
            )
            .WithEase(Ease.Linear);
    }

    /// <summary>Stops all tweens of an owner.</summary>
    public static void Kill(object owner, bool complete = false)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].Owner == owner && !running[i].IsPartOfSequence)
                running[i].Kill(complete);
    }

    /// <summary>Stops all tweens of an owner, and restores the values that they had before they started.</summary>
    public static void Rewind(object owner)
    {
        for (var i = running.Count - 1; i >= 0; i--)
            if (running[i].Owner == owner && !running[i].IsPartOfSequence)
                running[i].Rewind();
    }

    public static bool IsMoving(object owner)
    {
        foreach (var tween in running)
            if (tween.Owner == owner && tween.IsRunning)
                return true;
        return false;
    }

    static T Start<T>(T tween)
        where T : Tween
    {
        running.Add(tween);
        return tween;
    }

    internal static void Advance()
    {
        var count = running.Count; // Excludes tweens that are created in this loop.
        for (var i = 0; i < count; i++)
        {
            if (!running[i].IsRunning)
                continue;
            try
            {
                running[i].Advance();
            }
            catch (Exception exception)
            {
                running[i].Kill();
                Log.Error($"A tween has failed and was stopped. It belongs to {running[i].Owner}", exception);
            }
        }
        running.RemoveAll(static tween => !tween.IsRunning || tween.IsPartOfSequence);
    }

    internal static void Reset() => running.Clear();

    static float Punch(float progress, int vibrato, float elasticity)
    {
        var swing = MathF.Sin(progress * MathF.PI * Math.Max(1, vibrato)) * (1 - progress);
        return swing < 0 ? swing * elasticity : swing;
    }
}
