namespace Kettlorum.Game.Foodtruck;

/// <summary>Near the end of the road, a cloud with the cup looks in from the right: there is more behind it.</summary>
/// <param name="scroll">The road.</param>
public sealed class NearEndCloudHint(ScrollView scroll) : Component
{
    /// <summary>Shares of the way on which it appears.</summary>
    const float appearStart = .8f;
    const float appearEnd = .95f;

    const float offscreenOffset = 120;
    const float parallaxRange = 80;
    const float bobAmplitude = 12;
    const float bobFrequency = 1.2f;
    const float fadeY = -18;

    Group seen = null!;

    protected override void Created()
    {
        seen = Object.Add(new Group { Opacity = 0 });
        Object.Picture("interface/truck/cloud-hint", 176);
        Object.Picture("interface/prize/trophy-cup", 46, -8, 6);
    }

    /// <summary>It only fades: nothing that hangs on it is ever switched off.</summary>
    protected override void LateStep()
    {
        var place = scroll.Reach.X > 1 ? scroll.NormalizedPosition.X : 0;
        var near = Ease.InOutSine.At(Math.Clamp((place - appearStart) / (appearEnd - appearStart), 0, 1));
        seen.Opacity = near;
        var x = View.Size.X / 2 + offscreenOffset * (1 - near) - parallaxRange * near;
        Object.Position = new(
            x,
            fadeY + bobAmplitude * place * MathF.Sin((float)(bobFrequency * Time.RealNow * MathF.Tau))
        );
    }
}
