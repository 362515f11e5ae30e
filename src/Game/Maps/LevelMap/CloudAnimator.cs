namespace Kettlorum.Game.Maps;

/// <summary>A layer of clouds that drifts in from the right and out again.</summary>
public sealed class CloudAnimator : Component
{
    /// <param name="showPos">The cloud's X coordinate while it's visible.</param>
    /// <param name="hiddenPos">The cloud's X coordinate while it's hidden.</param>
    sealed record CloudElement(SceneObject transform, float showPos, float hiddenPos);

    const float Seconds = 1;

    /// <summary>How far a hidden cloud is to the right of its visible position.</summary>
    public RangedFloat hide_translate_x = new(700, 800);

    Group cg = new();
    CloudElement[] clouds = [];

    protected override void Created()
    {
        cg = Object.Add(new Group { Opacity = 0 });
        clouds =
        [
            .. Object.Children.Select(cloud => new CloudElement(
                cloud,
                cloud.X,
                cloud.X + hide_translate_x.GetRandomValue()
            )),
        ];
        foreach (var cloud in clouds)
            cloud.transform.X = cloud.hiddenPos;
    }

    public void ShowClouds(bool isShow, Action? onComplete = null)
    {
        Tweens.Kill(cg);
        cg.FadeTo(isShow ? 1 : 0, Seconds).Then(() => onComplete?.Invoke());
        foreach (var (cloud, showPos, hiddenPos) in clouds)
        {
            Tweens.Kill(cloud);
            cloud.MoveXTo(isShow ? showPos : hiddenPos, isShow ? Chance.Shared.NextFloat(.5f, Seconds) : Seconds);
        }
    }
}
