namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The glowing frame behind the selected power-up, which is the one at which the kitchen lift has stopped. It isn't
/// shown if the player has none left.
/// </summary>
public sealed class PowerUpSelectionGlow(VerticalSnapper snapper) : Component
{
    Group cg = new();
    SceneObject? target;

    protected override void Created()
    {
        cg = Object.Add(new Group { Opacity = 0 });
        snapper.onSnap += Activate;
        snapper.onLostFocus += Deactivate;
    }

    internal void Activate()
    {
        if (snapper.GetSelectedItem()?.Get<PowerUpSelectionOption>() is not { IsUnavailable: false } option)
            return;
        target = option.Object;
        Object.FadeTo(1, .5f);
    }

    void Deactivate() => Object.FadeTo(0, .1f);

    protected override void LateStep()
    {
        if (target is { IsDestroyed: false })
        {
            Object.WorldPosition = target.WorldPosition;
            Object.Scale = target.Scale;
        }
    }
}
