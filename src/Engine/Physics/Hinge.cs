using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Kettlorum.Engine;

/// <summary>Nails the body on its object to the one above, so that it can only turn. A motor may turn it.</summary>
public sealed class Hinge : Component
{
    RevoluteJoint? joint;

    /// <summary>Where the nail is, seen from the object above.</summary>
    Vector2 place;

    /// <summary>Where the nail is, seen from the object that hangs on it. Fixed from its first moment on.</summary>
    public Vector2 Nail { get; init; }

    /// <summary>Degrees a second, against the clock. Null without a motor.</summary>
    public float? MotorSpeed { get; set; }

    /// <summary>The most that the motor can do to keep its speed.</summary>
    public float MotorTorque { get; set; } = 10_000;

    protected internal override void Enabled() => Simulation.Hinges.Add(this);

    protected internal override void Disabled()
    {
        Simulation.Hinges.Remove(this);
        if (joint is not null && Simulation.World.JointList.Contains(joint))
            Simulation.World.Remove(joint);
        joint = null;
    }

    internal void Hold()
    {
        var body = Object.Need<Body>().Simulated;
        if (joint?.BodyB != body)
            joint = Drive(body);
        // A whole board may move before the player's eyes, and its wheels with it.
        joint.LocalAnchorA = (Object.Parent?.ToWorld(place) ?? place).ToMetres();
        joint.MotorEnabled = MotorSpeed is not null;
        joint.MotorSpeed = (MotorSpeed ?? 0) * MathF.PI / 180;
        joint.MaxMotorTorque = MotorTorque / (Simulation.UnitsPerMetre * Simulation.UnitsPerMetre);
    }

    RevoluteJoint Drive(nkast.Aether.Physics2D.Dynamics.Body body)
    {
        place = Object.Parent?.ToLocal(Object.ToWorld(Nail)) ?? Object.ToWorld(Nail);
        var nail = new RevoluteJoint(Simulation.Wall, body, Object.ToWorld(Nail).ToMetres(), useWorldCoordinates: true);
        Simulation.World.Add(nail);
        return nail;
    }
}
