namespace Kettlorum.Game.Unused;

/// <summary>
/// Reports that an animation clip has reached a certain point. The clip has to call <see cref="Trigger"/>.
/// </summary>
public sealed class AnimTrigger(string id) : Component
{
    /// <summary>Raised with the id of the trigger.</summary>
    public static event Action<string>? onTrigger;

    public void Trigger() => onTrigger.Raise(follower => follower(id));
}
