namespace Kettlorum.Game;

/// <summary>A little jump for joy.</summary>
public sealed partial class UiEffectBlob : Component
{
    public void PulseBlob() => Object.PunchScale(new(.25f), .2f, vibrato: 2);
}
