using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Kettlorum.Engine;

/// <summary>
/// Attaches the body of its object to the parent at one point, around which it can rotate. A motor can drive the
/// rotation.
/// </summary>
public sealed class Hinge : Component
{
    RevoluteJoint? joint;

    /// <summary>The position of the hinge, relative to the parent.</summary>
    Vector2 anchorInParent;

    /// <summary>The position of the hinge, relative to its own object.</summary>
    public Vector2 Anchor { get; init; }

    /// <summary>The speed of the motor in degrees per second, anticlockwise. Null if the hinge has no motor.</summary>
    public float? MotorSpeed { get; set; }

    /// <summary>The largest torque that the motor may apply to reach its speed.</summary>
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
            joint = CreateJoint(body);
        // The hinge has to follow its parent, which may be moving, such as a board that slides into view.
        joint.LocalAnchorA = (Object.Parent?.ToWorld(anchorInParent) ?? anchorInParent).ToMetres();
        joint.MotorEnabled = MotorSpeed is not null;
        joint.MotorSpeed = (MotorSpeed ?? 0) * MathF.PI / 180;
        joint.MaxMotorTorque = MotorTorque / (Simulation.UnitsPerMetre * Simulation.UnitsPerMetre);
    }

    RevoluteJoint CreateJoint(nkast.Aether.Physics2D.Dynamics.Body body)
    {
        anchorInParent = Object.Parent?.ToLocal(Object.ToWorld(Anchor)) ?? Object.ToWorld(Anchor);
        var newJoint = new RevoluteJoint(
            Simulation.Wall,
            body,
            Object.ToWorld(Anchor).ToMetres(),
            useWorldCoordinates: true
        );
        Simulation.World.Add(newJoint);
        return newJoint;
    }
}
