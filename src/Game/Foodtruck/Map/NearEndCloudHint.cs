namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// A cloud with the cup, which appears at the right edge near the end of the road. It hints that there is more to come.
/// </summary>
/// <param name="scroll">The road's scroll view.</param>
public sealed class NearEndCloudHint(ScrollView scroll) : Component
{
    /// <summary>The fraction of the road at which the cloud begins to appear.</summary>
    const float appearStart = .8f;

    /// <summary>The fraction of the road at which the cloud is fully visible.</summary>
    const float appearEnd = .95f;

    const float offscreenOffset = 120;
    const float parallaxRange = 80;
    const float bobAmplitude = 12;
    const float bobFrequency = 1.2f;
    const float fadeY = -18;

    Group group = null!;

    protected override void Created()
    {
        group = Object.Add(new Group { Opacity = 0 });
        Object.Picture("interface/truck/cloud-hint", 176);
        Object.Picture("interface/prize/trophy-cup", 46, -8, 6);
    }

    /// <summary>
    /// Updates the opacity of the cloud. The cloud is never deactivated, because the objects attached to it must stay
    /// active.
    /// </summary>
    protected override void LateStep()
    {
        var scrolled = scroll.MaxScroll.X > 1 ? scroll.NormalizedPosition.X : 0;
        var visibility = Ease.InOutSine.At(Math.Clamp((scrolled - appearStart) / (appearEnd - appearStart), 0, 1));
        group.Opacity = visibility;
        var x = View.Size.X / 2 + offscreenOffset * (1 - visibility) - parallaxRange * visibility;
        Object.Position = new(
            x,
            fadeY + bobAmplitude * scrolled * MathF.Sin((float)(bobFrequency * Time.RealNow * MathF.Tau))
        );
    }
}
