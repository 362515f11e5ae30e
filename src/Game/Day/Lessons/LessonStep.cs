namespace Kettlorum.Game.Day;

/// <summary>A step of a lesson, as written in the content files.</summary>
/// <param name="Text">The id of the text that the host says.</param>
/// <param name="Until">The conditions that must be fulfilled before the next step.</param>
/// <param name="Seconds">
/// Seconds after which the next step follows by itself. 0 if it only follows once the conditions are fulfilled.
/// </param>
/// <param name="At">The name of the object on the floor that the step is about.</param>
/// <param name="Offset">The offset from the middle of the object to the middle of the lit area.</param>
/// <param name="Light">The size of the lit area. If null, nothing is darkened.</param>
/// <param name="Hand">
/// The offset from the middle of the lit area to what the hand points at. If null, there is no hand.
/// </param>
/// <param name="Caption">If true, the text is also written beside the lit area, for lessons without a host.</param>
/// <param name="Gap">The placeholder in the text for the name of a dish or a machine.</param>
sealed record LessonStep(
    string Text,
    string[]? Until = null,
    float Seconds = 0,
    string At = "",
    float[]? Offset = null,
    float[]? Light = null,
    float[]? Hand = null,
    bool Caption = false,
    string? Gap = null
)
{
    const float CaptionWidth = 230;

    internal void Build(SceneObject root)
    {
        var step = root.Add(
            new TutoElement
            {
                text_identifier = Text,
                delay_next = Seconds,
                conditions = [.. Until ?? []],
                spot_position = At,
                spotPositionOffset = Offset is null ? default : new(Offset),
                replaces = Gap is null ? [] : [new(Gap)],
            }
        );
        var size = Light is null ? default : new Vector2(Light);
        if (Light is not null)
            step.holes = [Hole(root, size)];
        // The caption starts at the lower right corner of the lit area and extends downwards. There is only floor
        // behind it, so it may be long in some languages.
        if (Caption)
            root.Bubble(text => text.Display(new(Text), 17), CaptionWidth, toLeft: false, hangs: true).Position =
                size / 2 * new Vector2(1, -1);
        if (Hand is not null)
            step.arrows = [PointingHand.Build(root, new(Hand))];
    }

    static SceneObject Hole(SceneObject root, Vector2 size)
    {
        var hole = root.AddChild("hole");
        hole.Size = size;
        hole.Add(new LessonHole());
        return hole;
    }
}
