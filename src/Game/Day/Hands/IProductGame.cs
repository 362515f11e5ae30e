namespace Kettlorum.Game.Day;

/// <summary>How a dish looks when it is carried, on a tray or on a machine.</summary>
public interface IProductGame
{
    Picture GetSprite(OmniPlayer player);

    /// <summary>The dish as it is seen on a machine that shows what it has made.</summary>
    Picture GetSpriteExhibition(OmniPlayer player);

    /// <summary>Degrees, against the clock.</summary>
    float GetRotation(OmniPlayer player);

    Vector2 GetScale(OmniPlayer player);
}

/// <summary>A dish that always looks the same.</summary>
public sealed class ProductGame(Picture sprite) : Component, IProductGame
{
    public Picture sprite = sprite;

    /// <summary>Null for one that looks the same on its machine.</summary>
    public Picture? sprite_exhibition;

    public float rotation;
    public Vector2 scale = Vector2.One;

    public ProductGame(string picture)
        : this(Pictures.Get(picture)) { }

    public Picture GetSprite(OmniPlayer player) => sprite;

    public Picture GetSpriteExhibition(OmniPlayer player) => sprite_exhibition ?? sprite;

    public float GetRotation(OmniPlayer player) => rotation;

    public Vector2 GetScale(OmniPlayer player) => scale;
}

/// <summary>A dish that gets finer with the machine that makes it.</summary>
/// <param name="spot_to_check">The machine.</param>
/// <param name="levels">One look a level; beyond the last, the last.</param>
public sealed class ProductGameLevel(string spot_to_check, params IReadOnlyList<ProductGameLevel.ProductGameDTO> levels)
    : Component,
        IProductGame
{
    /// <param name="sprite">In hands and on trays.</param>
    /// <param name="sprite_exhibition">On its machine; null when it looks the same there.</param>
    public sealed record ProductGameDTO(Picture sprite, Picture? sprite_exhibition = null, float rotation = 0)
    {
        public Vector2 scale = Vector2.One;

        internal Picture SpriteExhibition => sprite_exhibition ?? sprite;
    }

    public ProductGameDTO GetProductGame(OmniPlayer player) =>
        levels[Math.Clamp(player.GetSpot(spot_to_check)?.GetLevel() ?? 0, 0, levels.Count - 1)];

    public Picture GetSprite(OmniPlayer player) => GetProductGame(player).sprite;

    public Picture GetSpriteExhibition(OmniPlayer player) => GetProductGame(player).SpriteExhibition;

    public float GetRotation(OmniPlayer player) => GetProductGame(player).rotation;

    public Vector2 GetScale(OmniPlayer player) => GetProductGame(player).scale;
}
