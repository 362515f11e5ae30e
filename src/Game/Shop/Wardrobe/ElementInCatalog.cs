namespace Kettlorum.Game.Shop;

/// <summary>A card in the wardrobe: a piece of clothing on a figure, and the skills that it improves.</summary>
public sealed class ElementInCatalog(OutfitLevelDTO item, ShopOutfits shop)
    : CatalogCell(item.name, item.rarity, root => OutfitPicture.Build(root, item, WindowHeight))
{
    /// <summary>
    /// If a suit has been visible for this long, the player may be about to try it on, so it's loaded in advance.
    /// </summary>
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
        // A name that takes two lines must end above the skills.
        Name.LetterSize = 15;
        Name.Object.Size = new(Width - 12, 38);
        Name.Object.Y = -35;
        Name.MaxWidth = 0;
        Name.Wraps = true;
    }

    private protected override void OnClick() => shop.OnClickItem(this);

    /// <summary>Marks clothes that are lent, are new, or don't go with what the cook is wearing.</summary>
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

    /// <summary>Loads the suit in advance, but only once.</summary>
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
