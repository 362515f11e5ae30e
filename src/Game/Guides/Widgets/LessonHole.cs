namespace Kettlorum.Game.Guides;

/// <summary>Has a darkness that its lessons cut holes into.</summary>
interface ILessonStage
{
    Darkness Darkness { get; }
}

/// <summary>A lit place in the darkness of the lesson above it: as large as its object, and wherever that goes.</summary>
sealed class LessonHole : Component
{
    Hole? hole;
    Darkness? darkness;

    protected override void Enabled()
    {
        darkness =
            Object.Above<ILessonStage>()?.Darkness
            ?? throw new InvalidOperationException($"{this} has no darkness above it.");
        hole = new()
        {
            Over = Object,
            Size = Object.Size,
            Scale = Object.Scale.X,
        };
        darkness.Holes.Add(hole);
    }

    protected override void LateStep()
    {
        if (hole is not null)
        {
            hole.Size = Object.Size;
            hole.Scale = Object.Scale.X;
        }
    }

    protected override void Disabled()
    {
        if (hole is not null)
            darkness?.Holes.Remove(hole);
    }
}
