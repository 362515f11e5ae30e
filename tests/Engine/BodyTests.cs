namespace Kettlorum.Tests.Engine;

public class BodyTests : Stage
{
    readonly List<string> collisions = [];

    static Body Chip(Vector2 at) =>
        SceneObject.Build<Body>(
            "chip",
            chip =>
            {
                chip.Add(new Body { GravityScale = 80 });
                chip.Add(new CircleCollider { Radius = 10 });
            },
            at: at
        );

    static T Ground<T>(string name, T shape, Vector2 at)
        where T : Collider => (T)SceneObject.Build<Collider>(name, root => root.Add(shape), at: at);

    [Fact]
    public void Body_falls_through_a_zone_onto_the_floor_and_collisions_are_reported()
    {
        var chip = Chip(new(0, 200));
        chip.GravityScale = 0;
        Play(2); // Without gravity, the chip stays where it is.
        chip.GravityScale = 80;
        Ground("mill", new BoxCollider { Size = new(50, 20), IsTrigger = true }, new(0, 100));
        var floor = Ground("floor", new EdgeCollider { Points = [new(-100, 0), new(100, 0)] }, default);
        chip.Get<Collider>()!.CollisionStarted += other => collisions.Add("chip met " + other.Object.Name);
        floor.CollisionStarted += other => collisions.Add("floor met " + other.Object.Name);

        Play(.2f);
        Assert.Equal(200 - 9.81f * 80 * .2f * .2f / 2, chip.Object.Y, 2f);
        Play(1.5f);
        Assert.Equal(["chip met mill", "chip met floor", "floor met chip"], collisions);
        Assert.Equal(10, chip.Object.Y, .5f);

        floor.IsOn = false; // The floor disappears under the resting chip.
        Play(.3f);
        Assert.True(chip.Object.Y < -10);
    }

    [Fact]
    public void Impulses_and_forces_are_measured_in_the_games_own_units()
    {
        var chip = Chip(default);
        chip.GravityScale = 0;
        chip.Mass = 2;
        chip.ApplyImpulse(new(40, 0));
        Assert.Equal(20, chip.Velocity.X, .01f);
        chip.ApplyAngularImpulse(100); // A disc with a mass of 2 and a radius of 10 has a moment of inertia of 100.
        Assert.Equal(180 / MathF.PI, chip.Spin, .1f);
        Play(1);
        Assert.Equal(20, chip.Object.X, .5f);
        Assert.Equal(57, chip.Object.Rotation, 2f);

        chip.Velocity = default;
        chip.Object.Position = new(-50, 7); // A body that is moved by code continues from there.
        chip.ApplyForce(new(0, 100));
        Play(.5f);
        Assert.Equal(-50, chip.Object.X, .1f);
        Assert.Equal(7.5f, chip.Object.Y, .1f);
    }

    [Theory]
    [InlineData("box", 20), InlineData("capsule", 20), InlineData("bay", 12)]
    public void Every_collider_shape_carries_a_body_even_if_it_is_scaled(string shape, float restY)
    {
        Collider ground = shape switch
        {
            "box" => new BoxCollider { Size = new(100, 10) },
            "capsule" => new CapsuleCollider { Size = new(100, 10) },
            _ => new PolygonCollider
            {
                Points =
                [
                    new(-50, -5),
                    new(50, -5),
                    new(50, 40),
                    new(10, 40),
                    new(10, 1),
                    new(-10, 1),
                    new(-10, 40),
                    new(-50, 40),
                ],
            },
        };
        Ground(shape, ground, default).Object.Scale = new(2);
        var chip = Chip(new(0, 60));
        Play(2);
        Assert.Equal(restY, chip.Object.Y, .7f);
    }

    [Fact]
    public void Motor_turns_a_body_that_hangs_on_a_hinge()
    {
        var mill = SceneObject.Build<Hinge>(
            "mill",
            mill =>
            {
                mill.Add(new BoxCollider { Size = new(100, 10) });
                mill.Add(new Body { GravityScale = 80, Mass = .1f });
                mill.Add(new Hinge { MotorSpeed = 90 });
            },
            at: new(30, 40)
        );
        Play(1);
        Assert.Equal(90, mill.Object.Rotation, 5f);
        Assert.Equal(30, mill.Object.X, .5f);
        mill.MotorSpeed = -90;
        Play(1);
        Assert.Equal(0, mill.Object.Rotation, 5f);
        mill.MotorSpeed = 90;
        Play(4);
        Assert.Equal(360, mill.Object.Rotation, 10f);
    }

    [Fact]
    public void Moving_parent_takes_hinged_and_falling_bodies_along()
    {
        var board = SceneObject.Build("board", static _ => { });
        var wheel = board.AddChild(
            "wheel",
            static wheel =>
            {
                wheel.Add(new BoxCollider { Size = new(100, 10) });
                wheel.Add(new Body { GravityScale = 0 });
                wheel.Add(new Hinge { MotorSpeed = 90 });
            },
            at: new(30, 40)
        );
        var chip = Chip(new(0, 200));
        chip.Object.SetParent(board);
        for (var i = 0; i < 30; i++)
        {
            board.Y += 10;
            Frame();
        }
        Assert.Equal(30, wheel.X, .5f);
        Assert.Equal(40, wheel.Y, .5f);
        Assert.Equal(200 - 9.81f * 80 * .5f * .5f / 2, chip.Object.Y, 5f);
    }
}
