namespace Kettlorum.Game.Core;

/// <summary>Pictures by name, each with the offset at which it's shown.</summary>
public sealed class SpriteDict : NamedDict<SpriteDict, SpriteDict.SpriteDictDTO>
{
    public sealed record SpriteDictDTO(string name, Picture sprite, Vector2 offset = default) : NamedEntry(name);

    public List<SpriteDictDTO> sprites = [];

    private protected override List<SpriteDictDTO> Entries => sprites;

    public Picture? GetSprite(string name) => Find(name)?.sprite;

    /// <summary>Returns true if the picture is in this list itself, not only in an extension.</summary>
    public bool Contains(string name) => FindOwn(name) is not null;

    /// <summary>
    /// Returns the offset of a picture. If it isn't in this list itself, this is the first offset in the extensions
    /// that isn't zero.
    /// </summary>
    public Vector2 GetOffset(string name)
    {
        if (FindOwn(name) is { } entry)
            return entry.offset;
        foreach (var extension in extensions)
            if (extension.GetOffset(name) is var offset && offset.LengthSquared() >= 1e-10f)
                return offset;
        return default;
    }
}

/// <summary>Pictures by name and level, the lowest level first.</summary>
public sealed class SpriteDictLevels : NamedDict<SpriteDictLevels, SpriteDictLevels.SpriteDictLevelsDTO>
{
    public sealed record SpriteDictLevelsDTO(string name, Picture[] sprites) : NamedEntry(name);

    public List<SpriteDictLevelsDTO> sprites = [];

    private protected override List<SpriteDictLevelsDTO> Entries => sprites;

    /// <summary>Returns the picture of a level, or that of the nearest level which has one.</summary>
    public Picture? GetSprite(string name, int level) =>
        GenericUtils.GetAtIndexOrLastAvailable(Find(name)?.sprites, level);
}
