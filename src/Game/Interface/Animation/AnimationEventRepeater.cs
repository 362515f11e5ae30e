namespace Kettlorum.Game.Interface;

/// <summary>Passes on what the clips of its object call out, to whoever is interested in an animation by its id.</summary>
public sealed class AnimationEventRepeater : Component
{
    public string id = "";

    /// <summary>The repeater's id, and what was called out.</summary>
    public static event Action<string, string>? onAnimationEvent;

    /// <summary>Called by clips.</summary>
    public void AnimationEvent(string event_id) => onAnimationEvent.TellEach(follower => follower(id, event_id));
}
