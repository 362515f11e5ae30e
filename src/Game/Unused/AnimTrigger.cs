namespace Kettlorum.Game.Unused;

/// <summary>Lets a clip tell the game that it has come to a certain point. The clip calls <see cref="Trigger"/>.</summary>
public sealed class AnimTrigger(string id) : Component
{
    /// <summary>Tells which clip it was.</summary>
    public static event Action<string>? onTrigger;

    public void Trigger() => onTrigger.TellEach(follower => follower(id));
}
