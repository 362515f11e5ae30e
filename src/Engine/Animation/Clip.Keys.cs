namespace Kettlorum.Engine;

/// <summary>
/// This part adds keyframes to clips, for simple objects such as a lid that springs open or a chest that hops.
/// </summary>
public partial class Clip
{
    enum Property
    {
        X,
        Y,
        Turn,
        Width,
        Height,
        Opacity,
    }

    readonly record struct Key(float At, float Value, Ease Ease);

    /// <summary>The keyframes of one property of one object.</summary>
    sealed record Track(string Child, Property Property, List<Key> Keys);

    /// <summary>The times at which a sprite switches to another state of its drawing, such as "open".</summary>
    sealed record States(string Child, List<(float At, string State)> Keys);

    readonly List<Track> tracks = [];
    readonly List<States> states = [];
    string child = "";

    /// <summary>
    /// Selects the object that the next keyframes animate. The path starts at the object that plays the clip, as in
    /// "chest/lid".
    /// </summary>
    public Clip Of(string path)
    {
        child = path;
        return this;
    }

    /// <summary>
    /// Adds a keyframe for the given properties, and doesn't affect the others. Values between two keyframes are
    /// interpolated.
    /// </summary>
    /// <param name="state">
    /// The state of the drawing that the object's <see cref="Sprite"/> shows from this moment on.
    /// </param>
    /// <param name="ease">The easing that leads to this keyframe from the previous one.</param>
    public Clip At(
        float at,
        float? x = null,
        float? y = null,
        float? turn = null,
        float? scale = null,
        float? wide = null,
        float? high = null,
        float? opacity = null,
        string? state = null,
        Ease ease = Ease.InOutSine
    )
    {
        Add(Property.X, x);
        Add(Property.Y, y);
        Add(Property.Turn, turn);
        Add(Property.Width, wide ?? scale);
        Add(Property.Height, high ?? scale);
        Add(Property.Opacity, opacity);
        if (state is not null)
        {
            var childStates = states.Find(childStates => childStates.Child == child);
            if (childStates is null)
            {
                childStates = new(child, []);
                states.Add(childStates);
            }
            childStates.Keys.Add((at, state));
        }
        return this;

        void Add(Property property, float? value)
        {
            if (value is not { } keyValue)
                return;
            var track = tracks.Find(track => track.Child == child && track.Property == property);
            if (track is null)
            {
                track = new(child, property, []);
                tracks.Add(track);
            }
            if (track.Keys.Count > 0 && track.Keys[^1].At >= at)
                throw new ArgumentException(
                    $"The keyframes of {property} must be added in order, but {at} is not after the previous one.",
                    nameof(at)
                );
            track.Keys.Add(new(at, keyValue, ease));
        }
    }

    void ShowKeys(SceneObject on, float moment, float weight)
    {
        foreach (var track in tracks)
            if (TargetOf(on, track.Child) is { } target)
                Move(target, track.Property, ValueAt(track.Keys, moment), weight);
        foreach (var (path, keys) in states)
            if (weight > 0 && TargetOf(on, path)?.Get<Sprite>() is { } sprite)
                sprite.State = StateAt(keys, moment);
    }

    static SceneObject? TargetOf(SceneObject on, string path) => path == "" ? on : on.Find(path);

    static float ValueAt(List<Key> keys, float moment)
    {
        var next = 0;
        while (next < keys.Count && keys[next].At <= moment)
            next++;
        if (next == 0)
            return keys[0].Value;
        var from = keys[next - 1];
        if (next == keys.Count)
            return from.Value;
        var to = keys[next];
        return from.Value + (to.Value - from.Value) * to.Ease.At((moment - from.At) / (to.At - from.At));
    }

    static string StateAt(List<(float At, string State)> keys, float moment)
    {
        var current = 0;
        while (current + 1 < keys.Count && keys[current + 1].At <= moment)
            current++;
        return keys[current].State;
    }

    static void Move(SceneObject target, Property property, float value, float weight)
    {
        switch (property)
        {
            case Property.X:
                target.X = Blend(target.X);
                break;
            case Property.Y:
                target.Y = Blend(target.Y);
                break;
            case Property.Turn:
                target.Rotation = Blend(target.Rotation);
                break;
            case Property.Width:
                target.Scale = target.Scale with { X = Blend(target.Scale.X) };
                break;
            case Property.Height:
                target.Scale = target.Scale with { Y = Blend(target.Scale.Y) };
                break;
            case Property.Opacity:
                var group = target.Get<Group>() ?? target.Add<Group>();
                group.Opacity = Blend(group.Opacity);
                break;
        }

        float Blend(float current) => current + (value - current) * weight;
    }
}
