namespace Kettlorum.Game.Day;

/// <summary>How a dish looks in a hand, on a tray and on a machine.</summary>
public interface IProductGame
{
    Picture GetSprite(OmniPlayer player);

    /// <summary>The picture of the dish on a machine that displays what it has made.</summary>
    Picture GetSpriteExhibition(OmniPlayer player);

    /// <summary>Degrees, counter-clockwise.</summary>
    float GetRotation(OmniPlayer player);

    Vector2 GetScale(OmniPlayer player);
}

/// <summary>A dish that always looks the same.</summary>
public sealed class ProductGame(Picture sprite) : Component, IProductGame
{
    public Picture sprite = sprite;

    /// <summary>The picture on the machine that makes the dish, or null if the dish looks the same there.</summary>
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

/// <summary>A dish that looks better the higher the level of its machine is.</summary>
/// <param name="spot_to_check">The id of the machine.</param>
/// <param name="levels">The look for each level. Higher levels use the last one.</param>
public sealed class ProductGameLevel(string spot_to_check, params IReadOnlyList<ProductGameLevel.ProductGameDTO> levels)
    : Component,
        IProductGame
{
    /// <param name="sprite">The picture in hands and on trays.</param>
    /// <param name="sprite_exhibition">The picture on the machine, or null if the dish looks the same there.</param>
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
