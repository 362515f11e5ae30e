namespace Kettlorum.Engine;

/// <summary>
/// The parts and properties that an animation can move. In motion.xml, <see cref="UpperNear"/> is called "upper-near",
/// and so on.
/// </summary>
enum Move
{
    Torso,
    Head,
    UpperNear,
    LowerNear,
    UpperFar,
    LowerFar,
    ToeNear,
    ToeFar,
    FootNear,
    FootFar,
    Hips,
    Look,
    Reach,
    Jump,
    Slide,
    Shrug,
    Squash,
    Chest,
    Tilt,
}

/// <summary>
/// The things that an animation can choose by name, such as a face or a prop. Each choice lasts until the next one.
/// </summary>
public enum Sign
{
    Face,
    Eyes,
    Turn,
    Mark,
    Lap,
    ToolNear,
    ToolFar,
}

/// <summary>
/// An animation of a person, from people/motion.xml. An <see cref="Animator"/> plays it on the <see cref="Puppet"/> of
/// its object. Events during the animation, such as a step or a bite, raise <see cref="Puppet.Happened"/>.
/// </summary>
public sealed partial class Motion : Clip
{
    internal static readonly int Moves = Enum.GetValues<Move>().Length;
    static readonly int signs = Enum.GetValues<Sign>().Length;

    /// <summary>
    /// The curve of each kind of move, and the time in that curve at which this animation starts. The time is 0 unless
    /// the curve belongs to another animation, on which this one is based.
    /// </summary>
    readonly (Curve Curve, float Start)?[] curves = new (Curve, float)?[Moves];

    readonly (Words Words, float Start)?[] words = new (Words, float)?[signs];

    Motion(string name, float seconds, bool loops)
        : base(seconds, loops) => Name = name;

    public string Name { get; }

    /// <summary>
    /// How many units the person walks per second at normal speed. 0 for animations that stay in one place.
    /// </summary>
    public float GroundSpeed { get; private set; }

    /// <summary>
    /// Returns the playback speed at which the feet don't slide, for a person who walks this many units per second.
    /// Neighbouring cells of the floor are 24 units apart.
    /// </summary>
    public float SpeedOver(float groundPerSecond) => GroundSpeed == 0 ? 1 : groundPerSecond / GroundSpeed;

    /// <summary>The time of the most expressive moment, in seconds. It's used for still pictures.</summary>
    public float Still { get; private set; }

    internal void UpdateFrom(Motion other)
    {
        base.ReplaceContents(other);
        GroundSpeed = other.GroundSpeed;
        Still = other.Still;
        other.curves.CopyTo(curves, 0);
        other.words.CopyTo(words, 0);
    }

    internal Vector3 At(Move move, double time) =>
        curves[(int)move] is var (curve, start) ? curve.At(time + start) : default;

    /// <summary>
    /// Returns what a sign is set to at this time, such as the name of a face, or of a prop in a hand. Null if the
    /// animation doesn't set this sign.
    /// </summary>
    public string? Word(Sign sign, double time) =>
        words[(int)sign] is var (track, start) ? track.At(time + start) : null;

    protected internal override void Show(SceneObject on, double time, float weight) =>
        on.Get<Puppet>()?.ShowMoment(this, time);

    protected internal override void InvokeCall(string call, SceneObject on) => on.Get<Puppet>()?.RaiseHappened(call);
}
