namespace Kettlorum.Game.Machines;

/// <summary>Shows different objects on the two sides of a duel.</summary>
public sealed class ObjectToggleVS : Component
{
    /// <param name="name">A label for designers. The program doesn't use it.</param>
    /// <param name="P1Object">Only visible on the player's side.</param>
    /// <param name="P2Object">Only visible on the opponent's side.</param>
    public sealed record Toggle(string name, SceneObject? P1Object, SceneObject? P2Object);

    public Toggle[] toggles = [];

    /// <summary>
    /// The machine or other usable object that this component belongs to, or null if there is none. Its owner tells
    /// which side of the duel this is.
    /// </summary>
    ObjectPoke? objectPoke;

    protected override void Started()
    {
        for (var at = Object; at is not null && objectPoke is null; at = at.Parent)
            objectPoke = at.Get<ObjectPoke>();
        if (objectPoke?.omni_player is not { } owner)
            return;
        var isRival = owner.GetType() != typeof(OmniPlayer);
        foreach (var (_, own, rival) in toggles)
        {
            own?.Active = !isRival;
            rival?.Active = isRival;
        }
    }
}
