namespace Kettlorum.Tests.Minigames;

/// <summary>The obstacles on coffee boards, each tested alone with a chip.</summary>
public class ObstacleTests : Stage
{
    static Body Chip(Vector2 at, string tag = "") =>
        SceneObject.Build<Body>(
            "chip",
            chip =>
            {
                chip.Tag = tag;
                chip.Add(new Body { GravityScale = 80, Mass = .012f });
                chip.Add(new CircleCollider { Radius = 20 });
            },
            at: at
        );

    static SceneObject Platform(SceneObject on, Vector2 at, params ReadOnlySpan<Component> parts)
    {
        var platform = on.AddChild("platform");
        platform.Position = at;
        platform.Add(new BoxCollider { Size = new(100, 20) });
        platform.Add(new Sprite(Pictures.Plain));
        foreach (var part in parts)
            platform.Add(part);
        return platform;
    }

    static bool IsSolid(SceneObject platform)
    {
        var isSolid = platform.GetRequired<Collider>().IsOn;
        Assert.Equal(isSolid ? 1 : .5f, platform.GetRequired<Sprite>().Tint.A);
        return isSolid;
    }

    [Fact]
    public void Roller_slides_to_its_end_and_back()
    {
        var stick = SceneObject.Build(
            "stick",
            root => root.Add(new StickMoving { move_speed = .5f, pad_end = new(100, 40) }),
            at: new(10, 0)
        );
        foreach (var (seconds, x) in new[] { (1, 60f), (1, 110), (1, 60), (1, 10) })
        {
            Play(seconds);
            Assert.Equal(x, stick.X, 1f);
        }
    }

    [Fact]
    public void Only_one_platform_of_a_group_crumbles_at_a_time()
    {
        SceneObject first = null!,
            second = null!;
        SceneObject.Build(
            "group",
            group =>
            {
                group.Add(new Appear_platform_col());
                first = Platform(group, default, new Col_platform());
                second = Platform(group, new(300, 0), new Col_platform());
            }
        );
        Chip(new(0, 29));
        Play(.15f);
        Assert.True(IsSolid(first));
        Play(.2f);
        Assert.False(IsSolid(first));
        Chip(new(300, 29));
        Play(4);
        Assert.True(IsSolid(second) && !IsSolid(first));
        Play(1.2f);
        Assert.True(IsSolid(first));

        Chip(new(0, 29), tag: "col_platform");
        Play(1);
        Assert.True(IsSolid(first));
    }

    [Fact]
    public void Platforms_change_places_on_a_click_but_at_most_once_in_six_seconds()
    {
        var day = SceneObject.Build<TestCafe.OpenDay>("day", root => root.Add(new TestCafe.OpenDay()));
        day.GameRun();
        SceneObject one = null!,
            other = null!;
        SceneObject.Build(
            "pair",
            pair =>
            {
                one = Platform(pair, default);
                other = Platform(pair, new(300, 0));
                pair.Add(new Appear_platform { platforms = [one, other] });
            }
        );
        Play(.2f);
        Assert.True(!IsSolid(one) && IsSolid(other));
        foreach (var (seconds, isFirst) in new[] { (0f, true), (3, true), (3.1f, false) })
        {
            Play(seconds);
            Pointer.ReportPress(default);
            Pointer.ReportRelease(default);
            Play(.1f);
            Assert.Equal((isFirst, !isFirst), (IsSolid(one), IsSolid(other)));
        }
    }

    [Theory]
    [InlineData(false, 1), InlineData(true, -1)]
    public void Paddle_kicks_a_chip_up_and_aside_and_then_lets_chips_pass_for_three_seconds(bool mirrored, int side)
    {
        var paddle = SceneObject
            .Build("paddles", root => Platform(root, default, new bounce_stop { force = 100, scale = mirrored }))
            .Children[0];
        var chip = Chip(new(0, 32));
        Play(.15f);
        Assert.True(chip.Velocity.X * side > 100 && chip.Velocity.Y > 100);
        Assert.InRange(paddle.Rotation * side, 5, 50);
        Play(.2f);
        Assert.False(IsSolid(paddle));
        Play(3.1f);
        Assert.True(IsSolid(paddle));
        Assert.Equal(-10 * side, paddle.Rotation, 1f);
    }

    [Fact]
    public void Wheel_turns_the_other_way_every_ten_seconds()
    {
        var wheel = SceneObject.Build<Hinge>(
            "wheel",
            root =>
            {
                root.Add(new BoxCollider { Size = new(100, 10) });
                root.Add(new Body { GravityScale = 0 });
                root.Add(new Hinge { MotorSpeed = 100 });
                root.Add(new rotate_change());
            }
        );
        foreach (var speed in new[] { 100, -100, 100 })
        {
            Play(5);
            Assert.Equal(speed, wheel.Object.GetRequired<Body>().Spin, 2f);
            Play(5.05f);
        }
    }
}
