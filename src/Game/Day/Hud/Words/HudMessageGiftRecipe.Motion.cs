namespace Kettlorum.Game.Day;

/// <remarks>
/// The animation of the window: the title drops in, the gift grows in front of its rays, the steps line up, and finally
/// the close button appears. Any press speeds this up.
/// </remarks>
public sealed partial class HudMessageGiftRecipe
{
    const float RaysTurnSeconds = 6;
    const float StepsDelaySeconds = 2.4f;
    const float StepIntervalSeconds = .2f;
    const float DescentDelaySeconds = .6f;
    const float DescentSeconds = 1.2f;

    public void Animate()
    {
        var title = rt_title.Object;
        var titleY = title.Y;
        var rowY = rt_box_recipe.Y;
        var rays = rt_flash.Scale;
        var rays2 = rt_flash2.Scale;
        cg.Opacity = 0;
        cg_name.Opacity = 0;
        title.Y = titleY + 250;
        rt_box_recipe.Y = -500;
        foreach (var thing in (ReadOnlySpan<SceneObject>)[img_item.Object, glow, rt_flash, rt_flash2, btn_exit])
            thing.Scale = default;
        Turn(rt_flash, -360);
        Turn(rt_flash2, 360);

        Fade(cg, 1);
        title.MoveYTo(titleY, .5f).WithEase(Ease.OutBack).Delay(.5f);
        var hasParachute = DayKind.Today.Destination == ScreenGameLoader.Destination.Foodtruck;
        if (hasParachute)
            DropByParachute(img_item.Object);
        else
            ScaleUp(img_item.Object, Vector2.One, .6f, .9f);
        // The glow marks where the gift ends up, so it waits until the gift has arrived.
        ScaleUp(glow, Vector2.One, .6f, hasParachute ? DescentDelaySeconds + DescentSeconds : .9f);
        ScaleUp(rt_flash, rays, .6f, .9f);
        ScaleUp(rt_flash2, rays2, .6f, .9f);
        After(1.1f, ParticlesReveal);
        Fade(cg_name, 1).Delay(1.2f);
        rt_box_recipe.MoveYTo(rowY, .5f).WithEase(Ease.OutBack).Delay(1.9f);
        for (var i = 0; i < repice_icons.Count; i++)
            ScaleUp(repice_icons[i].Object, Vector2.One, .3f, StepsDelaySeconds + StepIntervalSeconds * i);
        var fastForward = Object.Add<FastForwardOnPress>();
        var exitAfter = StepsDelaySeconds + .5f + StepIntervalSeconds * repice_icons.Count;
        ScaleUp(btn_exit, Vector2.One, .5f, exitAfter);
        After(exitAfter, fastForward.Remove);
    }

    /// <summary>On the food truck's road, the gift comes down on a parachute, and sways a little on the way.</summary>
    void DropByParachute(SceneObject gift)
    {
        const float giftY = 0,
            parachuteOffset = 139;
        var parachute = gift.Parent!.Picture("interface/truck/parachute");
        parachute.SiblingIndex = gift.SiblingIndex;
        gift.Scale = Vector2.One;
        glow.Y = giftY;
        Descend(gift, giftY);
        Descend(parachute, giftY + parachuteOffset);
    }

    static void Descend(SceneObject thing, float targetY)
    {
        const float sway = 4;
        thing.Y = targetY + View.Height;
        thing.Rotation = -sway;
        thing.MoveYTo(targetY, DescentSeconds).WithEase(Ease.OutSine).Delay(DescentDelaySeconds);
        thing
            .RotateTo(sway, DescentSeconds / 2)
            .WithEase(Ease.InOutSine)
            .Delay(DescentDelaySeconds)
            .Then(() => thing.RotateTo(0, DescentSeconds / 2).WithEase(Ease.InOutSine));
    }

    void Turn(SceneObject rays, float degrees) =>
        rays.RotateTo(degrees, RaysTurnSeconds).WithEase(Ease.Linear).Loop().OwnedBy(this);

    static void ScaleUp(SceneObject thing, Vector2 to, float seconds, float delay) =>
        thing.ScaleTo(to, seconds).WithEase(Ease.OutBack).Delay(delay);

    public void ParticlesReveal() => particle_reveal?.Active = true;
}
