using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Shop;

/// <summary>All that the player has of one kind, laid out in the wardrobe. It is kept for as long as the shop is open.</summary>
/// <param name="id">The kind.</param>
/// <param name="shop">Whose wardrobe.</param>
/// <param name="catalog">The window in which it is seen.</param>
public sealed class CatalogContainer(OutfitId id, ShopOutfits shop, ScrollView catalog) : Component
{
    /// <summary>The clothes in the order in which they are seen.</summary>
    public List<ElementInCatalog> elements { get; private set; } = [];

    /// <summary>How many things of the kind the player owns, and how many there are for him.</summary>
    public int currentItems { get; private set; }

    /// <inheritdoc cref="currentItems"/>
    public int totalItems { get; private set; }

    /// <summary>Suits come with a body, which takes its time.</summary>
    bool IsSuit => id is OutfitId.Suits_Boy or OutfitId.Suits_Girl;

    public void SetEnabled(bool enable) => Object.Active = enable;

    /// <summary>Lays out what the player has now. What was here stays as it is.</summary>
    internal void Load(OutfitDTO closet)
    {
        var sorted = Sort(closet);
        (currentItems, totalItems) = (
            closet.collection.Count(static item => item.IsCollected && Counts(item)),
            closet.collection.Count(Counts)
        );
        foreach (var returned in elements.Where(element => !sorted.Contains(element.Item)))
            returned.Object.Destroy();
        elements = sorted.ConvertAll(item =>
            elements.Find(element => element.Item == item)
            ?? Object.Child(item.name).Add(new ElementInCatalog(item, shop))
        );
        foreach (var (i, element) in elements.Index())
            element.Object.SiblingIndex = i;
        Refresh();
    }

    /// <summary>First what the cook has on, then what is free, for that is how one takes a hat off; then the dearest, and of those the newest.</summary>
    static List<OutfitLevelDTO> Sort(OutfitDTO closet) =>
        [
            .. from item in closet.collection
            where item.IsRented || item.IsCollected && Counts(item)
            orderby item.name == closet.selection descending, ShopCatalog.GetSortPriceScore(
                item.price
            ) descending, SaveManager.NumerizeVersion(item.included_in_version) descending
            select item,
        ];

    /// <summary>Nobody misses what he could not have.</summary>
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
