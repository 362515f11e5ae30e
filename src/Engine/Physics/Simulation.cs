using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using Simulated = nkast.Aether.Physics2D.Dynamics.Body;

namespace Kettlorum.Engine;

/// <summary>
/// The physics simulation. It only runs while there are bodies. Without them, colliders are only used for the pointer,
/// and cost nothing here.
/// </summary>
static class Simulation
{
    /// <summary>
    /// How many units correspond to a metre in the physics library, which works best with objects between ten
    /// centimetres and ten metres.
    /// </summary>
    internal const float UnitsPerMetre = 100;

    internal static readonly List<Body> Bodies = [];
    internal static readonly List<Hinge> Hinges = [];

    static readonly Dictionary<(Collider, Collider), int> contactCounts = [];
    static readonly List<(Collider, Collider)> newContacts = [];

    static Simulated? wall;

    internal static World World { get; private set; } = CreateWorld();

    /// <summary>The fixed body that all hinges are attached to.</summary>
    internal static Simulated Wall => wall ??= World.CreateBody();

    static World CreateWorld()
    {
        var world = new World(Vector2.Zero.ToPackage());
        world.ContactManager.BeginContact = OnContactBegan;
        world.ContactManager.EndContact = OnContactEnded;
        return world;
    }

    internal static void Step()
    {
        if (Bodies.Count == 0)
            return;
        foreach (var collider in Physics.Colliders)
            collider.Fixtures.Update();
        foreach (var body in Bodies)
            body.ApplyGravity();
        foreach (var hinge in Hinges)
            hinge.UpdateJoint();
        World.Step(Time.FixedDelta);
        foreach (var body in Bodies)
            body.MoveObjectToBody();
        RaiseCollisions();
    }

    /// <summary>
    /// Raises the events for all collisions. This happens after the physics step, because handlers may add or remove
    /// objects.
    /// </summary>
    static void RaiseCollisions()
    {
        for (var i = 0; i < newContacts.Count; i++)
        {
            var (a, b) = newContacts[i];
            if (a.IsActiveAndEnabled && b.IsActiveAndEnabled)
                a.RaiseCollisionStarted(b);
            if (a.IsActiveAndEnabled && b.IsActiveAndEnabled)
                b.RaiseCollisionStarted(a);
        }
        newContacts.Clear();
    }

    static bool OnContactBegan(Contact contact)
    {
        var pair = PairOf(contact);
        // A collider may consist of several pieces, but a collision with it must be reported only once.
        if ((contactCounts[pair] = contactCounts.GetValueOrDefault(pair) + 1) == 1)
            newContacts.Add(pair);
        return true;
    }

    static void OnContactEnded(Contact contact)
    {
        var pair = PairOf(contact);
        if (--contactCounts[pair] == 0)
            contactCounts.Remove(pair);
    }

    static (Collider, Collider) PairOf(Contact contact)
    {
        var a = (Collider)contact.FixtureA.Tag;
        var b = (Collider)contact.FixtureB.Tag;
        return a.CreationIndex < b.CreationIndex ? (a, b) : (b, a);
    }

    internal static float RotationOf(Matrix3x2 transform) => MathF.Atan2(transform.M12, transform.M11);

    internal static void Place(Simulated body, Matrix3x2 transform)
    {
        var position = transform.Translation.ToMetres();
        var rotation = RotationOf(transform);
        if (body.Position == position && body.Rotation == rotation)
            return;
        body.SetTransform(position, rotation);
    }

    /// <summary>The transform from the screen to the coordinates of a body, in units.</summary>
    internal static Matrix3x2 FromWorldTo(Simulated body) =>
        Matrix3x2.CreateTranslation(-body.Position.ToUnits()) * Matrix3x2.CreateRotation(-body.Rotation);

    internal static nkast.Aether.Physics2D.Common.Vector2 ToPackage(this Vector2 vector) => new(vector.X, vector.Y);

    internal static nkast.Aether.Physics2D.Common.Vector2 ToMetres(this Vector2 units) =>
        (units / UnitsPerMetre).ToPackage();

    internal static Vector2 ToUnits(this nkast.Aether.Physics2D.Common.Vector2 metres) =>
        new Vector2(metres.X, metres.Y) * UnitsPerMetre;

    internal static void Reset()
    {
        Bodies.Clear();
        Hinges.Clear();
        contactCounts.Clear();
        newContacts.Clear();
        World = CreateWorld();
        wall = null;
    }
}
