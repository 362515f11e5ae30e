using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Shop;

/// <summary>
/// The cards of all clothes of one kind. They're created when the player first looks at this kind, and kept until the
/// shop closes.
/// </summary>
/// <param name="id">The kind of clothes.</param>
/// <param name="shop">The page that contains the wardrobe.</param>
/// <param name="catalog">The list in which the clothes are visible.</param>
public sealed class CatalogContainer(OutfitId id, ShopOutfits shop, ScrollView catalog) : Component
{
    /// <summary>The clothes, in the order in which they're shown.</summary>
    public List<ElementInCatalog> elements { get; private set; } = [];

    /// <summary>The number of items of this kind that the player owns.</summary>
    public int currentItems { get; private set; }

    /// <summary>The number of items of this kind that the player could own.</summary>
    public int totalItems { get; private set; }

    /// <summary>True for suits. They take time to load, because each replaces the cook's whole body.</summary>
    bool IsSuit => id is OutfitId.Suits_Boy or OutfitId.Suits_Girl;

    public void SetEnabled(bool enable) => Object.Active = enable;

    /// <summary>
    /// Updates the cards and their order, because the player's clothes may have changed. Cards that already exist are
    /// kept.
    /// </summary>
    internal void Load(OutfitDTO closet)
    {
        var sorted = Sort(closet);
        currentItems = closet.collection.Count(static item => item.IsCollected && Counts(item));
        totalItems = closet.collection.Count(Counts);
        foreach (var outdated in elements.Where(element => !sorted.Contains(element.Item)))
            outdated.Object.Destroy();
        elements = sorted.ConvertAll(item =>
            elements.Find(element => element.Item == item)
            ?? Object.AddChild(item.name).Add(new ElementInCatalog(item, shop))
        );
        foreach (var (i, element) in elements.Index())
            element.Object.SiblingIndex = i;
        Refresh();
    }

    /// <summary>
    /// Puts what the cook is wearing first, and then everything that costs nothing, such as the item for wearing no
    /// hat. After that come the most expensive things and, at the same price, the newest.
    /// </summary>
    static List<OutfitLevelDTO> Sort(OutfitDTO closet) =>
        [
            .. from item in closet.collection
            where item.IsRented || item.IsCollected && Counts(item)
            orderby item.name == closet.selection descending, ShopCatalog.GetSortPriceScore(
                item.price
            ) descending, SaveManager.NumerizeVersion(item.included_in_version) descending
            select item,
        ];

    /// <summary>
    /// Returns false for clothes that the player can't get. They aren't included in the total, so that nothing seems to
    /// be missing.
    /// </summary>
    static bool Counts(OutfitLevelDTO item) =>
        !item.is_hidden && (item.IsCollected || item is { is_deprecated: false, Type: not "PVP" });

    public void Refresh()
    {
        foreach (var element in elements)
            element.CheckStatus();
    }

    protected override void Step()
    {
        if (!IsSuit)
            return;
        var (low, high) = catalog.Object.Bounds;
        foreach (var element in elements)
        {
            var (bottom, top) = element.Object.Bounds;
            element.TryPreload(isSeen: bottom.Y < high.Y && top.Y > low.Y);
        }
    }
}
