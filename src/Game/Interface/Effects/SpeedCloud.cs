namespace Kettlorum.Game.Interface;

/// <summary>
/// The dust that a fast cook raises. If the cook is on the near side of the counter, the dust is drawn in front of the
/// cook, and otherwise behind, so that it always seems to be on the floor. The cook's position is at the feet, so the
/// dust needs no offset.
/// </summary>
/// <param name="particle_system_bottom">The dust behind the cook.</param>
/// <param name="particle_system_top">The dust in front of the cook.</param>
public sealed class SpeedCloud(Particles particle_system_bottom, Particles particle_system_top) : Component
{
    /// <summary>
    /// Where the dust is: behind the cook (Bottom) or in front of the cook (Top). TBD, "to be decided", means that
    /// there is dust, but that its place hasn't been chosen yet.
    /// </summary>
    public enum Status
    {
        None,
        TBD,
        Bottom,
        Top,
    }

    static readonly (RandomRange Size, RandomRange Life) small = (new(7, 30), new(.3f, .4f));
    static readonly (RandomRange Size, RandomRange Life) super = (new(10, 40), new(.7f, .8f));

    readonly Particles[] systems = [particle_system_bottom, particle_system_top];
    Vector2 lastPosition;

    /// <summary>A cook whose sort order is higher than this is on the near side of the counter.</summary>
    public int sort_switch_trigger = 180;

    public Status emitting { get; private set; }

    public static void Build(SceneObject root) =>
        root.Add(new SpeedCloud(root.AddChild("bottom").Add(Dust(-1)), root.AddChild("top").Add(Dust(1))));

    static Particles Dust(int order) =>
        new()
        {
            Faces = [Puff],
            Rate = 22,
            IsEmitting = false,
            Area = new(16, 6),
            IsAreaRound = true,
            SortOrder = order,
            Speed = new(4, 16),
            Heading = new(40, 140),
            Sizes = [.5f, 1, .9f],
            Colours = [Color.White, Color.White.Fade(.8f), Color.White.Fade(0)],
        };

    /// <summary>The picture of a small, light cloud.</summary>
    internal static Picture Puff =>
        Pictures.FromPainting(
            "dust-puff",
            new(24),
            new(.5f),
            static canvas =>
            {
                using var paint = new SkiaSharp.SKPaint { IsAntialias = true };
                // First a shadow, which sticks out slightly at the bottom, and then the cloud itself.
                foreach (var (colour, offsetY) in (ReadOnlySpan<(uint, float)>)[(0xFFC3AAB0, 1.2f), (0xFFF3E4DC, -.6f)])
                {
                    paint.Color = new(colour);
                    canvas.DrawCircle(8, 14 + offsetY, 6.5f, paint);
                    canvas.DrawCircle(16.5f, 14.5f + offsetY, 5.5f, paint);
                    canvas.DrawCircle(13, 9 + offsetY, 6.5f, paint);
                }
            }
        );

    /// <summary>Sets the amount of dust: 0 for none, 1 for a little, 2 for a lot.</summary>
    public void SetCloudPower(int power)
    {
        if (power == 0)
        {
            Deactivate();
            return;
        }
        if (emitting == Status.None)
            Activate();
        foreach (var dust in systems)
            (dust.Size, dust.Life) = power == 1 ? small : super;
    }

    public void Activate() => emitting = Status.TBD;

    public void Deactivate()
    {
        emitting = Status.None;
        foreach (var dust in systems)
            dust.IsEmitting = false;
    }

    public bool PlayerIsTop() => Object.Parent?.GetInParents<SortGroup>()?.SortOrder > sort_switch_trigger;

    /// <summary>The number of dust particles in the air, both behind and in front of the cook.</summary>
    public int GetParticleCount() => systems.Sum(static dust => dust.Count);

    public static void SetEmitterSort(Layered renderer, int order) => renderer.SortOrder = order;

    protected override void LateStep()
    {
        // A cook who runs on the spot raises no dust.
        var position = Object.WorldPosition;
        var isMoving = Object.WorldPosition != lastPosition;
        lastPosition = position;
        if (emitting == Status.None)
            return;
        emitting = PlayerIsTop() ? Status.Top : Status.Bottom;
        particle_system_top.IsEmitting = isMoving && emitting == Status.Top;
        particle_system_bottom.IsEmitting = isMoving && emitting == Status.Bottom;
    }
}
