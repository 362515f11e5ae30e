namespace Kettlorum.Game.Interface;

/// <summary>
/// Decorates a part of the interface for an occasion, such as a season. For that time, some objects are replaced with
/// others.
/// </summary>
public sealed class UIReskin : Component
{
    /// <param name="id">The name of the occasion.</param>
    /// <param name="objects_to_activate">
    /// The replacements for the objects in <see cref="defaultSkin"/>, in the same order. If an entry is null, the
    /// original object stays.
    /// </param>
    public sealed record Skin(string id, params Template?[] objects_to_activate);

    /// <summary>The objects that are shown when there's no occasion.</summary>
    public required IReadOnlyList<SceneObject> defaultSkin { get; init; }

    public required IReadOnlyList<Skin> reskins { get; init; }

    readonly List<SceneObject> reskinInstantiated = [];

    /// <summary>Returns null if there's no skin for this occasion.</summary>
    public Skin? GetReskin(string id) => reskins.FirstOrDefault(skin => skin.id == id);

    /// <summary>Does nothing if there's no skin for this occasion.</summary>
    public void ActivateSkin(string id)
    {
        if (GetReskin(id) is not { } skin)
            return;
        foreach (var (original, replacement) in defaultSkin.Zip(skin.objects_to_activate))
        {
            if (replacement is null)
                continue;
            var copy = original.Parent!.AddChild($"{original.Name} {id}", replacement, original.Position);
            copy.SiblingIndex = original.SiblingIndex;
            original.Active = false;
            reskinInstantiated.Add(copy);
        }
    }

    public void RestoreDefaultSkin()
    {
        foreach (var copy in reskinInstantiated)
            copy.Destroy();
        reskinInstantiated.Clear();
        foreach (var original in defaultSkin)
            original.Active = true;
    }
}
