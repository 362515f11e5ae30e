namespace Kettlorum.Game;

/// <summary>Sparkles around a dish that a spice has made better, and goes on for a moment after it was served.</summary>
public sealed class EffectEmpoweredTray : Component
{
    /// <summary>Its dish has gone.</summary>
    public bool isEnd { get; private set; }

    public void ByeBye() => isEnd = true;
}
