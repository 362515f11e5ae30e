namespace Kettlorum.Game.Day;

/// <summary>A step of a lesson as a designer writes it.</summary>
/// <param name="Text">What the host says.</param>
/// <param name="Until">What must happen before the next step.</param>
/// <param name="Seconds">After which the next comes by itself.</param>
/// <param name="At">What on the floor it is about, by name.</param>
/// <param name="Offset">From the middle of that to the middle of the light.</param>
/// <param name="Light">How large the lit place is. Without it nothing gets dark.</param>
/// <param name="Hand">From the middle of the light to what the hand points at. Without it there is no hand.</param>
/// <param name="Caption">The text stands there as well, for lessons without a host.</param>
/// <param name="Gap">Of the text, for the name of a dish or a machine.</param>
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
        // It hangs from the light's lower right corner. However long it is in some tongue, there is only floor behind it.
        if (Caption)
            root.Bubble(text => text.Display(new(Text), 17), CaptionWidth, toLeft: false, hangs: true).Position =
                size / 2 * new Vector2(1, -1);
        if (Hand is not null)
            step.arrows = [PointingHand.Build(root, new(Hand))];
    }

    static SceneObject Hole(SceneObject root, Vector2 size)
    {
        var hole = root.Child("hole");
        hole.Size = size;
        hole.Add(new LessonHole());
        return hole;
    }
}
