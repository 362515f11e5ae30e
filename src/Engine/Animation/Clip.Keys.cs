namespace Kettlorum.Engine;

/// <summary>Clips of simple things: a lid that springs open, a chest that hops.</summary>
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

    /// <summary>One property of one object, and where it is at which moment.</summary>
    sealed record Track(string Child, Property Property, List<Key> Keys);

    /// <summary>Which state of a sprite's drawing shows from which moment on.</summary>
    sealed record States(string Child, List<(float At, string State)> Keys);

    readonly List<Track> tracks = [];
    readonly List<States> states = [];
    string child = "";

    /// <summary>The keys that follow are those of an object below the one that plays the clip: "chest/lid".</summary>
    public Clip Of(string path)
    {
        child = path;
        return this;
    }

    /// <summary>
    /// Where things are at a moment. Name only what changes; in between it flows from key to key.
    /// </summary>
    /// <param name="state">Of the drawing that a <see cref="Sprite"/> there shows, until the next.</param>
    /// <param name="ease">How it comes here from the key before.</param>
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
            var shown = states.Find(shown => shown.Child == child);
            if (shown is null)
                states.Add(shown = new(child, []));
            shown.Keys.Add((at, state));
        }
        return this;

        void Add(Property property, float? value)
        {
            if (value is not { } there)
                return;
            var track = tracks.Find(track => track.Child == child && track.Property == property);
            if (track is null)
                tracks.Add(track = new(child, property, []));
            if (track.Keys.Count > 0 && track.Keys[^1].At >= at)
                throw new ArgumentException(
                    $"The keys of {property} must follow each other: {at} comes too late.",
                    nameof(at)
                );
            track.Keys.Add(new(at, there, ease));
        }
    }

    void ShowKeys(SceneObject on, float moment, float weight)
    {
        foreach (var track in tracks)
            if (Thing(on, track.Child) is { } thing)
                Move(thing, track.Property, ValueAt(track.Keys, moment), weight);
        foreach (var (path, keys) in states)
            if (weight > 0 && Thing(on, path)?.Get<Sprite>() is { } sprite)
                sprite.State = StateAt(keys, moment);
    }

    static SceneObject? Thing(SceneObject on, string path) => path == "" ? on : on.Find(path);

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
        var now = 0;
        while (now + 1 < keys.Count && keys[now + 1].At <= moment)
            now++;
        return keys[now].State;
    }

    static void Move(SceneObject thing, Property property, float value, float weight)
    {
        switch (property)
        {
            case Property.X:
                thing.X = Over(thing.X);
                break;
            case Property.Y:
                thing.Y = Over(thing.Y);
                break;
            case Property.Turn:
                thing.Turn = Over(thing.Turn);
                break;
            case Property.Width:
                thing.Scale = thing.Scale with { X = Over(thing.Scale.X) };
                break;
            case Property.Height:
                thing.Scale = thing.Scale with { Y = Over(thing.Scale.Y) };
                break;
            case Property.Opacity:
                var group = thing.Get<Group>() ?? thing.Add<Group>();
                group.Opacity = Over(group.Opacity);
                break;
        }

        float Over(float below) => below + (value - below) * weight;
    }
}
