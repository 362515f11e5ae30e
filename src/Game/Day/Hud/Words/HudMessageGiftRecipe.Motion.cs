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
    const float SailDelaySeconds = .6f;
    const float SailSeconds = 1.2f;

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
        var sails = DayKind.Today.Destination == ScreenGameLoader.Destination.Foodtruck;
        if (sails)
            SailDown(img_item.Object);
        else
            Spring(img_item.Object, Vector2.One, .6f, .9f);
        // The glow marks where the gift ends up, so it waits until the gift has arrived.
        Spring(glow, Vector2.One, .6f, sails ? SailDelaySeconds + SailSeconds : .9f);
        Spring(rt_flash, rays, .6f, .9f);
        Spring(rt_flash2, rays2, .6f, .9f);
        After(1.1f, ParticlesReveal);
        Fade(cg_name, 1).Delay(1.2f);
        rt_box_recipe.MoveYTo(rowY, .5f).WithEase(Ease.OutBack).Delay(1.9f);
        for (var i = 0; i < repice_icons.Count; i++)
            Spring(repice_icons[i].Object, Vector2.One, .3f, StepsDelaySeconds + StepIntervalSeconds * i);
        var hurry = Object.Add<FastForwardOnPress>();
        var exitAfter = StepsDelaySeconds + .5f + StepIntervalSeconds * repice_icons.Count;
        Spring(btn_exit, Vector2.One, .5f, exitAfter);
        After(exitAfter, hurry.Remove);
    }

    /// <summary>On the food truck's road, the gift comes down on a parachute, and sways a little on the way.</summary>
    void SailDown(SceneObject gift)
    {
        const float place = 0,
            above = 139;
        var parachute = gift.Parent!.Picture("interface/truck/parachute");
        parachute.SiblingIndex = gift.SiblingIndex;
        gift.Scale = Vector2.One;
        glow.Y = place;
        Sail(gift, place);
        Sail(parachute, place + above);
    }

    static void Sail(SceneObject thing, float place)
    {
        const float sway = 4;
        thing.Y = place + View.Height;
        thing.Rotation = -sway;
        thing.MoveYTo(place, SailSeconds).WithEase(Ease.OutSine).Delay(SailDelaySeconds);
        thing
            .RotateTo(sway, SailSeconds / 2)
            .WithEase(Ease.InOutSine)
            .Delay(SailDelaySeconds)
            .Then(() => thing.RotateTo(0, SailSeconds / 2).WithEase(Ease.InOutSine));
    }

    void Turn(SceneObject light, float by) =>
        light.RotateTo(by, RaysTurnSeconds).WithEase(Ease.Linear).Loop().OwnedBy(this);

    static void Spring(SceneObject thing, Vector2 to, float seconds, float delay) =>
        thing.ScaleTo(to, seconds).WithEase(Ease.OutBack).Delay(delay);

    public void ParticlesReveal() => particle_reveal?.Active = true;
}
