namespace Kettlorum.Game;

/// <summary>One thing in the wardrobe, on somebody whom it suits, and what it helps with.</summary>
public sealed class ElementInCatalog(OutfitLevelDTO item, Action wear) : CatalogCell(item.name, item.rarity, root => OutfitPicture.Build(root, item, WindowHeight), wear)
{
    internal OutfitLevelDTO Item => item;

    protected override void Created()
    {
        base.Created();
        if (item.IsRented) Face.Picture("clock", 26, -52, 66);
        if (item.is_new) Face.Picture("star", 28, -52, 66);
        Face.Box().Row(row => row.SkillsOf(item), spacing: 3, height: 26).At(0, -60);
    }
}
