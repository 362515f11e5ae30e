using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Kettlorum.Engine;

/// <summary>
/// Attaches the body of its object to the parent at one point, so that it can only rotate. A motor can drive it.
/// </summary>
public sealed class Hinge : Component
{
    RevoluteJoint? joint;

    /// <summary>Where the hinge is, relative to the parent.</summary>
    Vector2 place;

    /// <summary>Where the hinge is, relative to the object that hangs on it. Can't be changed later.</summary>
    public Vector2 Anchor { get; init; }

    /// <summary>Degrees a second, anticlockwise. Null if there's no motor.</summary>
    public float? MotorSpeed { get; set; }

    /// <summary>The largest torque that the motor uses to keep its speed.</summary>
    public float MotorTorque { get; set; } = 10_000;

    protected internal override void Enabled() => Simulation.Hinges.Add(this);

    protected internal override void Disabled()
    {
        Simulation.Hinges.Remove(this);
        if (joint is not null && Simulation.World.JointList.Contains(joint))
            Simulation.World.Remove(joint);
        joint = null;
    }

    internal void UpdateJoint()
    {
        var body = Object.GetRequired<Body>().Simulated;
        if (joint?.BodyB != body)
            joint = Drive(body);
        // The parent may be moving, such as a board that slides into view. The hinge has to move with it.
        joint.LocalAnchorA = (Object.Parent?.ToWorld(place) ?? place).ToMetres();
        joint.MotorEnabled = MotorSpeed is not null;
        joint.MotorSpeed = (MotorSpeed ?? 0) * MathF.PI / 180;
        joint.MaxMotorTorque = MotorTorque / (Simulation.UnitsPerMetre * Simulation.UnitsPerMetre);
    }

    RevoluteJoint Drive(nkast.Aether.Physics2D.Dynamics.Body body)
    {
        place = Object.Parent?.ToLocal(Object.ToWorld(Anchor)) ?? Object.ToWorld(Anchor);
        var nail = new RevoluteJoint(
            Simulation.Wall,
            body,
            Object.ToWorld(Anchor).ToMetres(),
            useWorldCoordinates: true
        );
        Simulation.World.Add(nail);
        return nail;
    }
}
