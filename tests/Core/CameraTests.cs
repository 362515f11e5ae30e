namespace Kettlorum.Tests.Core;

public class CameraTests : Stage
{
    [Theory]
    [InlineData(1600, 900, 1, .967f, 1137.8f)]
    [InlineData(1200, 900, 1.289f, 1.289f, 1100)]
    [InlineData(2200, 1000, 1, .781f, 1280)]
    public void Camera_ratio_follows_the_shape_of_the_window(
        int width,
        int height,
        float ratio,
        float realRatio,
        float canvas
    )
    {
        View.Fit(width, height);
        var fit = SceneObject.Build<CanvasFit>("canvas", static root => root.Add<CanvasFit>());
        Frame();
        Assert.Equal(ratio, CameraFit.RATIO_FIX, .001f);
        Assert.Equal(realRatio, CameraFit.REAL_RATIO_FIX, .001f);
        Assert.Equal(canvas, fit.Object.Size.X, .1f);
    }

    [Fact]
    public void Camera_follows_its_target_smoothly_within_its_bounds_and_keeps_its_minimum_speed()
    {
        Managers.Build();
        var cup = new SceneObject("cup", null) { Position = new(500, 0) };
        var camera = SceneObject.Build<CameraFollow>(
            "world",
            root => root.Add(new CameraFollow { getPlayer = () => cup, rightBound = 800 })
        );
        Frame();
        Assert.Equal(500, camera.Position.X);
        cup.X = 1000;
        Play(.1f);
        Assert.InRange(camera.Position.X, 501, 799);
        Play(2);
        Assert.Equal((800, -800), (MathF.Round(camera.Position.X), MathF.Round(camera.Object.X)));

        cup.X = 0;
        camera.min_speed_x = 80;
        camera.rightBound = 10000;
        Play(1);
        Assert.True(camera.Position.X > 820);
        camera.Object.Destroy();
        Frame();
    }
}
