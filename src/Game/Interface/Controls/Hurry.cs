namespace Kettlorum.Game.Interface;

/// <summary>While something is celebrated, any press makes time run. It is to be removed when the player has the word again.</summary>
public sealed class Hurry : Component
{
    const float Speed = 6;

    protected override void Step()
    {
        if (Pointer.WasPressed)
            TimeManager.instance.SetSpeed(Speed);
    }

    protected override void Disabled()
    {
        if (TimeManager.Exists)
            TimeManager.instance.SetSpeed(1);
    }
}
