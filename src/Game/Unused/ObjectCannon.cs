using System.Numerics;

namespace Kettlorum.Game.Unused;

/// <summary>Shoots things that fall, each a little differently.</summary>
public sealed class ObjectCannon : Component
{
    /// <summary>Where it aims. The longer, the stronger.</summary>
    public Vector2 sight;

    /// <summary>Degrees beside the aim, the turn and the strength of a shot.</summary>
    public RangedFloat angle_range = new(0, 0);
    public RangedFloat torque_range = new(0, 0);
    public RangedFloat force_range = new(0, 0);

    /// <param name="fab_bullet">Has a <see cref="Body"/>.</param>
    public SceneObject Shoot(Template fab_bullet)
    {
        var bullet = SceneObject.Build("bullet", fab_bullet, at: Object.WorldPosition);
        var way = Vector2.Transform(sight, Matrix3x2.CreateRotation(angle_range.GetRandomValue() * MathF.PI / 180));
        var body = bullet.Need<Body>();
        body.Kick(way * force_range.GetRandomValue());
        body.TwistAtOnce(torque_range.GetRandomValue());
        return bullet;
    }
}

/// <summary>Several cannons, of which one shoots at a time.</summary>
public sealed class ObjectBattery : Component
{
    public required SceneObject bullet_parent;

    ObjectCannon[] cannons = [];

    protected override void Created() => cannons = [.. Object.All<ObjectCannon>()];

    public void Shoot(Template fab_bullet) =>
        cannons[Chance.Shared.Next(cannons.Length)].Shoot(fab_bullet).SetParent(bullet_parent, keepPlace: false);
}
