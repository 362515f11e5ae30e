namespace Kettlorum.Game.Events;

/// <summary>A badge that is visible while the player's tokens are doubled.</summary>
public sealed class PopupGlobalEventWelcomeX2Indicator : Component
{
    const float PopSeconds = .3f;

    bool isVisible;

    static bool IsDoubled => GlobalEventManager.instance.GetEvent()?.IsMultiplierActive() == true;

    protected override void Created()
    {
        Object.Nine("badge", 48, 38);
        Object.Display($"x2", 18, y: 1);
        isVisible = IsDoubled;
        Object.Scale = new(isVisible ? 1 : 0);
    }

    protected override void Step()
    {
        if (isVisible == IsDoubled)
            return;
        isVisible = !isVisible;
        Tweens.Kill(Object);
        Object.ScaleTo(isVisible ? 1 : 0, PopSeconds).WithEase(isVisible ? Ease.OutBounce : Ease.InBounce).InRealTime();
    }
}
