namespace Kettlorum.Engine;

/// <summary>What moves on a person. The names are those of motion.xml, "upper-near" for <see cref="UpperNear"/>.</summary>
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

/// <summary>What a motion says in words, each kept until the next.</summary>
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
/// How a person moves for a while: a clip of people/motion.xml. An <see cref="Animator"/> plays it on the <see cref="Puppet"/> of its
/// object; what happens on the way (a step, a bite) is told by <see cref="Puppet.Happened"/>.
/// </summary>
public sealed partial class Motion : Clip
{
    internal static readonly int Moves = Enum.GetValues<Move>().Length;
    static readonly int signs = Enum.GetValues<Sign>().Length;

    /// <summary>A curve, and how much later than this motion the one that it was borrowed from began.</summary>
    readonly (Curve Curve, float Start)?[] curves = new (Curve, float)?[Moves];

    readonly (Words Words, float Start)?[] words = new (Words, float)?[signs];

    Motion(string name, float seconds, bool loops)
        : base(seconds, loops) => Name = name;

    public string Name { get; }

    /// <summary>Ground covered in a second at normal speed; 0 for those that stay where they are.</summary>
    public float GroundSpeed { get; private set; }

    /// <summary>How fast it must run so that feet do not slide when its person covers so much floor in a second: 24 are one tile.</summary>
    public float SpeedOver(float groundPerSecond) => GroundSpeed == 0 ? 1 : groundPerSecond / GroundSpeed;

    /// <summary>The moment that tells most, for a picture that does not move.</summary>
    public float Still { get; private set; }

    internal void Become(Motion other)
    {
        base.Become(other);
        GroundSpeed = other.GroundSpeed;
        Still = other.Still;
        other.curves.CopyTo(curves, 0);
        other.words.CopyTo(words, 0);
    }

    internal Vector3 At(Move move, double time) =>
        curves[(int)move] is var (curve, start) ? curve.At(time + start) : default;

    /// <summary>What it says at a moment: the face it makes, what is in its hands. Null when it leaves that to others.</summary>
    public string? Word(Sign sign, double time) => words[(int)sign] is var (said, start) ? said.At(time + start) : null;

    protected internal override void Show(SceneObject on, double time, float weight) =>
        on.Get<Puppet>()?.Follow(this, time);

    protected internal override void Make(string call, SceneObject on) => on.Get<Puppet>()?.Tell(call);
}
