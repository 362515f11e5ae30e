namespace Kettlorum.Game.Unused;

/// <summary>Lets the rest of a day run by quickly, when there is nothing left to do in it.</summary>
public sealed class ButtonFF : Component
{
    const float Speed = 4;

    /// <summary>Seen while it runs.</summary>
    public required SceneObject glow;

    /// <summary>What is not seen meanwhile. Null for nothing.</summary>
    public Group? cg;

    bool is_on;

    protected override void Created() => glow.Active = false;

    /// <summary>Nobody else may be left in a hurry.</summary>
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

    /// <summary>The day is over.</summary>
    public void Shutdown()
    {
        TimeManager.instance.SetSpeed(1);
        is_on = glow.Active = Object.Active = false;
    }
}
