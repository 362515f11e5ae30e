namespace Kettlorum.Game.Shop;

/// <summary>One thing in the wardrobe, on somebody whom it suits, and what it helps with.</summary>
public sealed class ElementInCatalog(OutfitLevelDTO item, ShopOutfits shop)
    : CatalogCell(item.name, item.rarity, root => OutfitPicture.Build(root, item, WindowHeight))
{
    /// <summary>Whoever looks at a suit for so long may want to try it on.</summary>
    const float PreloadSeconds = 1;

    float preload_timer;
    bool preloaded;

    public OutfitLevelDTO Item => item;

    protected override void Created()
    {
        base.Created();
        if (item.skill_values.Count == 0)
            return;
        Face.Box().Row(row => row.SkillsOf(item), spacing: 3, height: 26).At(0, -66);
        // Two lines of a long name end above them.
        Name.LetterSize = 15;
        Name.Object.Size = new(Width - 12, 38);
        Name.Object.Y = -35;
        Name.MostWidth = 0;
        Name.Wraps = true;
    }

    private protected override void OnClick() => shop.OnClickItem(this);

    /// <summary>Marks what is lent, what is new, and what does not go with the rest.</summary>
    public void CheckStatus()
    {
        var isBanned = item.IsBanned || OutfitManager.instance.GetItem(item.id)?.IsBanned == true;
        Mark(
            isBanned ? Pieces.Kit + "rule-no"
            : item is { IsRented: true, IsCollected: false } ? "clock"
            : item.is_new ? "star"
            : null
        );
    }

    /// <summary>Fetches the suit ahead, once.</summary>
    internal void TryPreload(bool isSeen)
    {
        if (preloaded)
            return;
        preload_timer = isSeen ? preload_timer + Time.RealDelta : 0;
        if (preload_timer <= PreloadSeconds)
            return;
        preloaded = true;
        AddressableSuitsManager.instance.GetSuit(item.name, null);
    }
}
