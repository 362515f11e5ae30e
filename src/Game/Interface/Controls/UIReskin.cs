namespace Kettlorum.Game.Interface;

/// <summary>Dresses something up for an occasion: other things take the place of its own, and make way again afterwards.</summary>
public sealed class UIReskin : Component
{
    /// <param name="id">The occasion.</param>
    /// <param name="objects_to_activate">What comes for each everyday thing, in their order. Null: that one stays.</param>
    public sealed record Skin(string id, params Template?[] objects_to_activate);

    /// <summary>What stands there on any other day.</summary>
    public required IReadOnlyList<SceneObject> defaultSkin { get; init; }

    public required IReadOnlyList<Skin> reskins { get; init; }

    readonly List<SceneObject> reskinInstantiated = [];

    /// <summary>Null for an everyday occasion.</summary>
    public Skin? GetReskin(string id) => reskins.FirstOrDefault(skin => skin.id == id);

    /// <summary>A skin that there is not changes nothing.</summary>
    public void ActivateSkin(string id)
    {
        if (GetReskin(id) is not { } skin)
            return;
        foreach (var (thing, dress) in defaultSkin.Zip(skin.objects_to_activate))
        {
            if (dress is null)
                continue;
            var copy = thing.Parent!.Child($"{thing.Name} {id}", dress, thing.Position);
            copy.SiblingIndex = thing.SiblingIndex;
            thing.Active = false;
            reskinInstantiated.Add(copy);
        }
    }

    public void RestoreDefaultSkin()
    {
        foreach (var copy in reskinInstantiated)
            copy.Destroy();
        reskinInstantiated.Clear();
        foreach (var thing in defaultSkin)
            thing.Active = true;
    }
}
