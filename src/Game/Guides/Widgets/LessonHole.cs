namespace Kettlorum.Game.Guides;

/// <summary>Implemented by everything that darkens the screen for its lessons.</summary>
interface ILessonStage
{
    Darkness Darkness { get; }
}

/// <summary>
/// A hole in the darkness of its nearest parent that is an <see cref="ILessonStage"/>. It follows the position, size
/// and scale of its object.
/// </summary>
sealed class LessonHole : Component
{
    Hole? hole;
    Darkness? darkness;

    protected override void Enabled()
    {
        darkness =
            Object.GetInParents<ILessonStage>()?.Darkness
            ?? throw new InvalidOperationException($"{this} has no parent that darkens the screen.");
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
