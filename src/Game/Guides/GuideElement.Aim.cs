namespace Kettlorum.Game;

/// <remarks>
/// Holes and hands stay on what they show, wherever a layout or a window of another shape puts it. Where it cannot be used any more, the lesson
/// ends: the player must never stand before a darkness without a way out.
/// </remarks>
public partial class GuideElement
{
    /// <summary>What it points at may be hidden for a moment, as by a popup that is just opening.</summary>
    const float PatienceSeconds = 1;

    readonly List<Aim> aims = [];
    float outOfReachSeconds;

    /// <summary>The player is to use what it points at.</summary>
    bool mustBeInReach;

    /// <summary>A template of a lesson with a hole over each target, and a hand at it.</summary>
    internal static Template Over<T>(params IReadOnlyList<Func<SceneObject?>> targets) where T : GuideElement, new() => root =>
    {
        var lesson = new T();
        foreach (var target in targets)
        {
            var hole = root.Child($"hole {lesson.holes.Count}");
            lesson.aims.Add(hole.Add(new Aim(target)));
            hole.Add<LessonHole>();
            lesson.holes.Add(hole);
        }
        foreach (var target in targets)
        {
            var hand = root.Child($"hand {lesson.hands.Count}", PointingHand.BuildTapping);
            hand.Add(new Aim(target) { Corner = new(.25f, -.25f) });
            lesson.hands.Add(hand);
        }
        root.Add(lesson);
    };

    void EndWhenOutOfReach()
    {
        outOfReachSeconds = !mustBeInReach || aims.TrueForAll(static aim => !aim.Object.Active || aim.IsInReach) ? 0 : outOfReachSeconds + Time.RealDelta;
        if (outOfReachSeconds > PatienceSeconds) End();
    }

    /// <summary>Keeps its object on another, and as large. A screen may put that up later than the lesson.</summary>
    sealed class Aim(Func<SceneObject?> find) : Component
    {
        /// <summary>How much more than the thing itself is lit.</summary>
        const float Margin = 10;

        /// <summary>The point that it stays on, from the middle, as a share of the size. A hand must not hide what it shows.</summary>
        internal Vector2 Corner { get; init; }

        SceneObject? target;

        internal bool IsInReach => target is { IsGone: false, ActiveInTree: true } && Group.AllowsUse(target);

        protected override void Enabled() => Follow();
        protected override void LateStep() => Follow();

        void Follow()
        {
            if (target is not { IsGone: false }) target = find();
            if (target is null) return;
            var (low, high) = target.Bounds;
            Object.WorldPosition = (low + high) / 2 + Corner * (high - low);
            Object.Size = high - low + new Vector2(2 * Margin);
        }
    }
}
