namespace Kettlorum.Game.Unused;

/// <summary>Fast-forwards the rest of a day when there is nothing left to do.</summary>
public sealed class ButtonFF : Component
{
    const float Speed = 4;

    /// <summary>Shown while fast-forwarding.</summary>
    public required SceneObject glow;

    /// <summary>Hidden while fast-forwarding. Null if nothing has to be hidden.</summary>
    public Group? cg;

    bool is_on;

    protected override void Created() => glow.Active = false;

    /// <summary>Restores the normal speed, which would otherwise stay changed in the next scene.</summary>
    protected override void Destroyed()
    {
        if (is_on && TimeManager.Exists)
            TimeManager.instance.SetSpeed(1);
    }

    public void OnClick() => TurnOn();

    public void TurnOn()
    {
        if (is_on)
            return;
        is_on = glow.Active = true;
        TimeManager.instance.SetSpeed(Speed);
        cg?.Opacity = 0;
    }

    /// <summary>Called when the day is over.</summary>
    public void Shutdown()
    {
        TimeManager.instance.SetSpeed(1);
        is_on = glow.Active = Object.Active = false;
    }
}
