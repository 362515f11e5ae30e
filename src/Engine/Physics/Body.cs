using Simulated = nkast.Aether.Physics2D.Dynamics.Body;

namespace Kettlorum.Engine;

/// <summary>
/// A rigid body: makes an object fall, roll and bounce off colliders. Its shape consists of the colliders on the object
/// and its descendants. Values are in units, seconds and degrees. To move the body, set the object's position as usual.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Acceleration by gravity if <see cref="GravityScale"/> is 1, in units per second squared.</summary>
    public const float Gravity = 9.81f;

    Simulated? simulated;
    Matrix3x2 lastTransform;
    float mass = 1;
    bool hasNewShape = true;

    /// <summary>
    /// How strongly gravity affects the body. On a board that is a few hundred units wide, about 80 looks right for a
    /// coin.
    /// </summary>
    public float GravityScale { get; set; } = 1;

    public float Mass
    {
        get => mass;
        set
        {
            mass = value;
            hasNewShape = true;
        }
    }

    /// <summary>
    /// How bouncy the body is. With 0, it stays where it lands. With 1, it bounces back to its former height.
    /// </summary>
    public float Bounce
    {
        get;
        set
        {
            field = value;
            hasNewShape = true;
        }
    }

    public float Friction
    {
        get;
        set
        {
            field = value;
            hasNewShape = true;
        }
    } = .4f;

    public Vector2 Velocity
    {
        get => Simulated.LinearVelocity.ToUnits();
        set => Simulated.LinearVelocity = value.ToMetres();
    }

    /// <summary>Speed of rotation in degrees a second, anticlockwise.</summary>
    public float Spin
    {
        get => Simulated.AngularVelocity * 180 / MathF.PI;
        set => Simulated.AngularVelocity = value * MathF.PI / 180;
    }

    /// <summary>Applies a force for one physics step. Call this in every step if the force has to last.</summary>
    public void ApplyForce(Vector2 force) => Simulated.ApplyForce(force.ToMetres());

    /// <summary>Applies an impulse, which changes the velocity immediately.</summary>
    public void ApplyImpulse(Vector2 impulse) => Simulated.ApplyLinearImpulse(impulse.ToMetres());

    /// <summary>Applies a torque for one physics step.</summary>
    public void ApplyTorque(float torque) =>
        Simulated.ApplyTorque(torque / (Simulation.UnitsPerMetre * Simulation.UnitsPerMetre));

    /// <summary>Applies an angular impulse, which changes <see cref="Spin"/> immediately.</summary>
    public void ApplyAngularImpulse(float impulse) =>
        Simulated.ApplyAngularImpulse(impulse / (Simulation.UnitsPerMetre * Simulation.UnitsPerMetre));

    protected internal override void Enabled() => Simulation.Bodies.Add(this);

    protected internal override void Disabled()
    {
        Simulation.Bodies.Remove(this);
        if (simulated is not null)
            Simulation.World.Remove(simulated);
        simulated = null;
    }

    /// <summary>The body's counterpart in the physics library, with the current shape and position.</summary>
    internal Simulated Simulated
    {
        get
        {
            if (!IsActiveAndEnabled)
                throw new InvalidOperationException(
                    $"{this} is switched off, so it has no velocity and cannot be moved."
                );
            if (simulated is null)
            {
                simulated = Simulation.World.CreateBody(bodyType: nkast.Aether.Physics2D.Dynamics.BodyType.Dynamic);
                // The library lets resting bodies sleep. A sleeping body wouldn't notice that its gravity has changed,
                // or that the ground under it has moved away.
                simulated.SleepingAllowed = false;
                hasNewShape = true;
            }
            if (lastTransform != Object.WorldTransform)
                Simulation.Place(simulated, lastTransform = Object.WorldTransform);
            if (hasNewShape)
                Reshape(simulated);
            return simulated;
        }
    }

    /// <summary>Marks the shape as outdated. To be called when one of the body's colliders has changed.</summary>
    internal void Outdate() => hasNewShape = true;

    void Reshape(Simulated body)
    {
        // Must come first: updating the colliders reads Simulated, which would call this method again.
        hasNewShape = false;
        foreach (var collider in Physics.Colliders)
            if (collider.Object.GetInParents<Body>() == this)
                collider.Fixtures.Update();
        DistributeMass(body);
        hasNewShape = false;
    }

    internal void ApplyGravity() => ApplyForce(new(0, -Gravity * GravityScale * mass));

    internal void MoveObjectToBody()
    {
        var body = Simulated;
        Object.WorldPosition = body.Position.ToUnits();
        Object.Rotation +=
            MathF.IEEERemainder(body.Rotation - Simulation.RotationOf(Object.WorldTransform), MathF.Tau)
            * 180
            / MathF.PI;
        lastTransform = Object.WorldTransform;
    }

    /// <summary>Distributes the mass evenly over the shape.</summary>
    void DistributeMass(Simulated body)
    {
        foreach (var fixture in body.FixtureList)
            fixture.Shape.Density = 1;
        body.ResetMassData();
        var density = mass / body.Mass;
        foreach (var fixture in body.FixtureList)
        {
            fixture.Shape.Density = density;
            fixture.Friction = Friction;
            fixture.Restitution = Bounce;
        }
        body.ResetMassData();
    }
}
