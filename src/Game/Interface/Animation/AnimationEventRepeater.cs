namespace Kettlorum.Game.Interface;

/// <summary>
/// Forwards the events in its object's animation clips to <see cref="onAnimationEvent"/>, together with an id that
/// identifies the object.
/// </summary>
public sealed class AnimationEventRepeater : Component
{
    public string id = "";

    /// <summary>Raised with the repeater's <see cref="id"/> and the name of the event.</summary>
    public static event Action<string, string>? onAnimationEvent;

    /// <summary>Called by animation clips.</summary>
    public void AnimationEvent(string event_id) => onAnimationEvent.Raise(handler => handler(id, event_id));
}
