namespace Kettlorum.Engine;

/// <summary>This part decides when and where particles are emitted.</summary>
public partial class Particles
{
    float elapsed;
    float due;

    /// <summary>The size of the area around the object in which particles are emitted.</summary>
    public Vector2 Area { get; set; }

    /// <summary>True if the area is an ellipse instead of a rectangle.</summary>
    public bool IsAreaRound { get; set; }

    /// <summary>How many particles are emitted per second.</summary>
    public float Rate { get; set; }

    /// <summary>Bursts of particles: how many are emitted at once, and how many seconds after the start.</summary>
    public IReadOnlyList<(float At, int Count)> Bursts { get; set; } = [];

    /// <summary>How long particles are emitted automatically.</summary>
    public float Seconds { get; set; } = float.PositiveInfinity;

    /// <summary>True if the emitter starts again after <see cref="Seconds"/>.</summary>
    public bool IsLooping { get; set; }

    /// <summary>
    /// True if particles are emitted automatically. If this is set to false, the particles that are already in flight
    /// continue.
    /// </summary>
    public bool IsEmitting { get; set; } = true;

    /// <summary>Restarts the emitter, beginning with the first burst.</summary>
    public void Restart() => elapsed = due = 0;

    public void Emit(int count) => Emit(count, Object.WorldPosition);

    /// <summary>Emits some particles at once, from a point on the screen.</summary>
    public void Emit(int count, Vector2 from)
    {
        var (origin, transform) = CarriesAlong
            ? (Object.ToLocal(from), Matrix3x2.Identity)
            : (from, Object.WorldTransform);
        var scale = new Vector2(transform.M11, transform.M12).Length();
        for (; count > 0; count--)
        {
            var heading = Heading.Pick(Chance) * MathF.PI / 180;
            live.Add(
                new()
                {
                    Position = origin + Vector2.TransformNormal(PlaceInArea(), transform),
                    Velocity = Vector2.TransformNormal(
                        new Vector2(MathF.Cos(heading), MathF.Sin(heading)) * Speed.Pick(Chance),
                        transform
                    ),
                    Rotation = Rotation.Pick(Chance),
                    Spin = Spin.Pick(Chance),
                    Size = Size.Pick(Chance) * scale,
                    Life = Life.Pick(Chance),
                }
            );
            isFirstPending = true;
        }
    }

    Vector2 PlaceInArea()
    {
        Vector2 point;
        do point = new Vector2(Chance.NextSingle(), Chance.NextSingle()) - new Vector2(.5f);
        while (IsAreaRound && point.LengthSquared() > .25f);
        return point * Area;
    }

    void EmitInTime(float seconds)
    {
        if (!IsEmitting || elapsed >= Seconds)
            return;
        var before = elapsed;
        elapsed += seconds;
        for (var i = 0; i < Bursts.Count; i++)
            if (Bursts[i].At >= before && Bursts[i].At < elapsed)
                Emit(Bursts[i].Count);
        due += Rate * seconds;
        Emit((int)due);
        due -= (int)due;
        if (IsLooping && elapsed >= Seconds)
            elapsed = 0;
    }
}
