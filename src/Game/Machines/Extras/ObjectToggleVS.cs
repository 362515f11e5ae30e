namespace Kettlorum.Game.Machines;

/// <summary>In a duel, shows different objects on the player's side and on the rival's side.</summary>
public sealed class ObjectToggleVS : Component
{
    /// <param name="name">A note for designers. The game doesn't use it.</param>
    /// <param name="P1Object">The object that is only visible on the player's side, or null.</param>
    /// <param name="P2Object">The object that is only visible on the rival's side, or null.</param>
    public sealed record Toggle(string name, SceneObject? P1Object, SceneObject? P2Object);

    public Toggle[] toggles = [];

    /// <summary>
    /// The nearest parent that a cook or guest can use, such as a machine. Its owner tells on which side of the duel
    /// this object is. Null if there's no such parent.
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
