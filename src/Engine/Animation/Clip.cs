namespace Kettlorum.Engine;

/// <summary>
/// A stretch of movement. It has its length and its calls even when nobody has drawn it, because what happens in the game hangs on them.
/// </summary>
public partial class Clip(float seconds, bool loops = false)
{
    /// <summary>What a state without a clip plays.</summary>
    public static readonly Clip None = new(0, loops: true);

    /// <summary>Sixty sixtieths are a second, whatever the last digit says.</summary>
    internal const double Instant = 1e-5;

    readonly List<(float At, string Call)> calls = [];

    /// <summary>Seconds of one turn.</summary>
    public float Seconds => seconds;

    /// <summary>False: it stays at its end.</summary>
    public bool Loops => loops;

    /// <summary>
    /// Calls a method of the object that plays this, at this moment of each turn: "PlayParticles", or with one word "PlaySFX 3".
    /// </summary>
    public Clip Call(float at, string call)
    {
        if (at < 0 || at > seconds)
            throw new ArgumentOutOfRangeException(
                nameof(at),
                at,
                $"'{call}' lies outside the clip's {seconds} seconds."
            );
        var place = calls.FindIndex(other => other.At > at);
        calls.Insert(place < 0 ? calls.Count : place, (at, call));
        return this;
    }

    private protected void CopyCalls(Clip other) => calls.AddRange(other.calls);

    /// <summary>Its file was drawn anew: whoever plays this clip goes on with the other one.</summary>
    private protected void Become(Clip other)
    {
        seconds = other.Seconds;
        loops = other.Loops;
        calls.Clear();
        CopyCalls(other);
    }

    /// <summary>Puts the object where it is at this moment, counted from the start of the first turn.</summary>
    /// <param name="weight">How much of it covers what lies below: 1 all, 0 nothing.</param>
    protected internal virtual void Show(SceneObject on, double time, float weight) => ShowKeys(on, Wrap(time), weight);

    protected internal virtual void Make(string call, SceneObject on) => ClipCalls.Make(call, on);

    /// <summary>The moment within one turn.</summary>
    protected float Wrap(double time) => Seconds == 0 ? 0 : (float)(Loops ? time % Seconds : Math.Min(time, Seconds));

    /// <summary>The calls of a clip in the order in which they fall due, each once, however long a frame is.</summary>
    internal struct CallList
    {
        readonly Clip clip;
        int turn;
        int next;

        /// <summary>The calls from a moment on.</summary>
        internal CallList(Clip clip, double from)
        {
            this.clip = clip;
            if (clip.Loops && clip.Seconds > 0)
                turn = (int)(from / clip.Seconds);
            while (IsLeft && Moment < from - Instant)
                Pass();
        }

        /// <summary>Takes the next call that has come by now.</summary>
        /// <param name="lastTurn">In a turn after this one there are none.</param>
        internal bool Take(double now, int lastTurn, out string call)
        {
            call = "";
            if (!IsLeft || Moment > now + Instant || turn > lastTurn)
                return false;
            call = clip.calls[next].Call;
            Pass();
            return true;
        }

        readonly bool IsLeft => next < clip.calls.Count;
        readonly double Moment => (double)turn * clip.Seconds + clip.calls[next].At;

        void Pass()
        {
            if (++next < clip.calls.Count || !clip.Loops || clip.Seconds == 0)
                return;
            turn++;
            next = 0;
        }
    }
}
