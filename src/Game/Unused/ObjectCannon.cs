using System.Numerics;

namespace Kettlorum.Game.Unused;

/// <summary>Shoots falling objects, each in a slightly different way.</summary>
public sealed class ObjectCannon : Component
{
    /// <summary>The direction of the shots. The longer the vector, the harder the shot.</summary>
    public Vector2 sight;

    /// <summary>How far a shot may deviate from the direction of <see cref="sight"/>, in degrees.</summary>
    public RangedFloat angle_range = new(0, 0);

    /// <summary>How fast the object spins.</summary>
    public RangedFloat torque_range = new(0, 0);

    /// <summary>The factor for the strength of the shot.</summary>
    public RangedFloat force_range = new(0, 0);

    /// <param name="fab_bullet">The template of the object. It must have a <see cref="Body"/>.</param>
    public SceneObject Shoot(Template fab_bullet)
    {
        var bullet = SceneObject.Build("bullet", fab_bullet, at: Object.WorldPosition);
        var direction = Vector2.Transform(
            sight,
            Matrix3x2.CreateRotation(angle_range.GetRandomValue() * MathF.PI / 180)
        );
        var body = bullet.GetRequired<Body>();
        body.ApplyImpulse(direction * force_range.GetRandomValue());
        body.ApplyAngularImpulse(torque_range.GetRandomValue());
        return bullet;
    }
}

/// <summary>Several cannons, of which a random one fires each time.</summary>
public sealed class ObjectBattery : Component
{
    public required SceneObject bullet_parent;

    ObjectCannon[] cannons = [];

    protected override void Created() => cannons = [.. Object.All<ObjectCannon>()];

    public void Shoot(Template fab_bullet) =>
        cannons[Chance.Shared.Next(cannons.Length)].Shoot(fab_bullet).SetParent(bullet_parent, keepPlace: false);
}
