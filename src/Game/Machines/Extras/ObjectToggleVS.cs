namespace Kettlorum.Game.Machines;

/// <summary>Something that both players of a duel have, and that looks different on either side.</summary>
public sealed class ObjectToggleVS : Component
{
    /// <param name="name">For the designer.</param>
    /// <param name="P1Object">Seen on the human's side only.</param>
    /// <param name="P2Object">Seen on the rival's side only.</param>
    public sealed record Toggle(string name, SceneObject? P1Object, SceneObject? P2Object);

    public Toggle[] toggles = [];

    /// <summary>The thing whose owner decides. Null where nobody owns anything.</summary>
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
