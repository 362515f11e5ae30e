using nkast.Aether.Physics2D.Dynamics.Joints;

namespace Kettlorum.Engine;

/// <summary>Nails the body on its object to the one above, so that it can only turn. A motor may turn it.</summary>
public sealed class Hinge : Component
{
    /// <summary>The most that the motor can do to keep its speed.</summary>
    const float MotorTorque = 10_000 / (Simulation.UnitsPerMetre * Simulation.UnitsPerMetre);

    RevoluteJoint? joint;

    /// <summary>Where the nail is, seen from the object above.</summary>
    Vector2 place;

    /// <summary>Degrees a second, against the clock. Null without a motor.</summary>
    public float? MotorSpeed { get; set; }

    protected internal override void Enabled() => Simulation.Hinges.Add(this);

    protected internal override void Disabled()
    {
        Simulation.Hinges.Remove(this);
        if (joint is not null && Simulation.World.JointList.Contains(joint)) Simulation.World.Remove(joint);
        joint = null;
    }

    internal void Hold()
    {
        var body = Object.Need<Body>().Simulated;
        if (joint?.BodyB != body) joint = Drive(body);
        // A whole board may move before the player's eyes, and its wheels with it.
        joint.LocalAnchorA = (Object.Parent?.ToWorld(place) ?? place).ToMetres();
        joint.MotorEnabled = MotorSpeed is not null;
        joint.MotorSpeed = (MotorSpeed ?? 0) * MathF.PI / 180;
        joint.MaxMotorTorque = MotorTorque;
    }

    RevoluteJoint Drive(nkast.Aether.Physics2D.Dynamics.Body body)
    {
        place = Object.Position;
        var nail = new RevoluteJoint(Simulation.Wall, body, Object.WorldPosition.ToMetres(), useWorldCoordinates: true);
        Simulation.World.Add(nail);
        return nail;
    }
}
