namespace Kettlorum.Engine;

/// <summary>
/// An animation clip, made of keyframes and timed callbacks. Even a clip without keyframes has a purpose, because the
/// game's logic depends on its length and its callbacks.
/// </summary>
public partial class Clip(float seconds, bool loops = false)
{
    /// <summary>A clip without any animation, for states in which nothing moves.</summary>
    public static readonly Clip None = new(0, loops: true);

    /// <summary>
    /// Tolerance for rounding errors: sixty frames of a sixtieth of a second must add up to a whole second.
    /// </summary>
    internal const double Instant = 1e-5;

    readonly List<(float At, string Call)> calls = [];

    /// <summary>Length of the clip, or of one loop, in seconds.</summary>
    public float Seconds => seconds;

    /// <summary>True if the clip repeats. Otherwise it stays at its end.</summary>
    public bool Loops => loops;

    /// <summary>
    /// Adds a callback. When the clip reaches this time, it calls the method of this name on all components of the
    /// object that plays it. One argument can follow the name: "PlayParticles" or "PlaySFX 3".
    /// </summary>
    public Clip Call(float at, string call)
    {
        if (at < 0 || at > seconds)
            throw new ArgumentOutOfRangeException(
                nameof(at),
                at,
                $"'{call}' would be called outside the clip, which takes {seconds} seconds."
            );
        var index = calls.FindIndex(other => other.At > at);
        calls.Insert(index < 0 ? calls.Count : index, (at, call));
        return this;
    }

    private protected void CopyCalls(Clip other) => calls.AddRange(other.calls);

    /// <summary>
    /// Replaces the contents of this clip after its file has changed. Animators that are playing it continue with the
    /// new version.
    /// </summary>
    private protected void ReplaceContents(Clip other)
    {
        seconds = other.Seconds;
        loops = other.Loops;
        calls.Clear();
        CopyCalls(other);
    }

    /// <summary>
    /// Applies the clip's values at the given time to an object. The time is counted from the start of the first loop.
    /// </summary>
    /// <param name="weight">
    /// How strongly the clip overrides the object's current values, from 0 (not at all) to 1 (completely).
    /// </param>
    protected internal virtual void Show(SceneObject on, double time, float weight) => ShowKeys(on, Wrap(time), weight);

    protected internal virtual void InvokeCall(string call, SceneObject on) => ClipCalls.Invoke(call, on);

    /// <summary>Converts a time counted from the start of the first loop to a time within one loop.</summary>
    protected float Wrap(double time) => Seconds == 0 ? 0 : (float)(Loops ? time % Seconds : Math.Min(time, Seconds));

    /// <summary>
    /// Iterates over a clip's callbacks in the order in which they're due. Each is returned exactly once, however long
    /// a frame is.
    /// </summary>
    internal struct CallList
    {
        readonly Clip clip;
        int loop;
        int next;

        /// <summary>Starts with the first callback at or after this time.</summary>
        internal CallList(Clip clip, double from)
        {
            this.clip = clip;
            if (clip.Loops && clip.Seconds > 0)
                loop = (int)(from / clip.Seconds);
            while (HasNext && Moment < from - Instant)
                MoveToNext();
        }

        /// <summary>Gets the next callback if it's already due. Returns false if none is.</summary>
        /// <param name="lastLoop">The index of the last loop whose callbacks may be returned.</param>
        internal bool TryTakeNext(double now, int lastLoop, out string call)
        {
            call = "";
            if (!HasNext || Moment > now + Instant || loop > lastLoop)
                return false;
            call = clip.calls[next].Call;
            MoveToNext();
            return true;
        }

        readonly bool HasNext => next < clip.calls.Count;
        readonly double Moment => (double)loop * clip.Seconds + clip.calls[next].At;

        void MoveToNext()
        {
            if (++next < clip.calls.Count || !clip.Loops || clip.Seconds == 0)
                return;
            loop++;
            next = 0;
        }
    }
}
