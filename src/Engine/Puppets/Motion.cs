namespace Kettlorum.Engine;

/// <summary>
/// What an animation can move. In motion.xml, <see cref="UpperNear"/> is called "upper-near", and so on.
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
/// What an animation can set by name, such as a face or a prop. Each name is valid until the next one is set.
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
    /// For each kind of move: its curve, and the time in it at which this animation starts. That's 0 unless the curve
    /// is borrowed from another animation.
    /// </summary>
    readonly (Curve Curve, float Start)?[] curves = new (Curve, float)?[Moves];

    readonly (Words Words, float Start)?[] words = new (Words, float)?[signs];

    Motion(string name, float seconds, bool loops)
        : base(seconds, loops) => Name = name;

    public string Name { get; }

    /// <summary>
    /// How many units of ground are covered in a second at normal speed. 0 for animations that stay in one place.
    /// </summary>
    public float GroundSpeed { get; private set; }

    /// <summary>
    /// How fast to play the animation, so that the feet don't slide when the person covers this many units of ground in
    /// a second. A tile is 24 units.
    /// </summary>
    public float SpeedOver(float groundPerSecond) => GroundSpeed == 0 ? 1 : groundPerSecond / GroundSpeed;

    /// <summary>The most expressive moment, in seconds, for a still picture.</summary>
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
    /// What a sign is set to at a given time, such as the name of a face, or of a prop in a hand. Null if this
    /// animation doesn't set it.
    /// </summary>
    public string? Word(Sign sign, double time) => words[(int)sign] is var (said, start) ? said.At(time + start) : null;

    protected internal override void Show(SceneObject on, double time, float weight) =>
        on.Get<Puppet>()?.ShowMoment(this, time);

    protected internal override void InvokeCall(string call, SceneObject on) => on.Get<Puppet>()?.RaiseHappened(call);
}
