namespace Kettlorum.Game;

/// <summary>The dances that the player has. His cook shows the one that he likes best, and dances it when a day is won.</summary>
public sealed class ShopDance : ShopCatalog
{
    private protected override Words Hint => "dance_hint";

    private protected override void Fill()
    {
        Clear();
        var dances = DanceManager.instance.Dances;
        foreach (var dance in dances.collection.Where(static dance => dance.IsCollected))
            Catalog.Child(dance.name).Add(new ShopDanceItem(dance, () => Choose(dance)));
        Count(dances.CollectionSaveData.Count(static isOwned => isOwned), dances.collection.Count);
        ShowFavourite();
    }

    void Choose(DanceLevelDTO dance)
    {
        DanceManager.instance.Preview(dance.id, dance.name, _equip_if_collected: true);
        SaveManager.instance.Save(saveCloud: false, "dance");
        ShowFavourite();
    }

    void ShowFavourite()
    {
        var favourite = DanceManager.instance.Favourite;
        foreach (var item in Catalog.All<ShopDanceItem>()) item.Select(item.Data == favourite);
        Cook.Dance(favourite);
        Cook.ShowSkills(forPreview: true);
    }
}

/// <summary>One of them, danced by the player's cook.</summary>
public sealed class ShopDanceItem(DanceLevelDTO dance, Action choose) :
    CatalogCell(dance.name, (OutfitManager.RarityId)dance.rarity, root => DancePicture.Build(root, dance), choose)
{
    internal DanceLevelDTO Data => dance;
}
