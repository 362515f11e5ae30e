namespace Kettlorum.Game.Appearance;

/// <summary>
/// All items of one kind of clothing, such as hats. New ones have a badge until the player has looked at them.
/// </summary>
public sealed partial class OutfitDTO(OutfitManager.OutfitId id, string first)
    : ItemCollectDTO<OutfitManager.OutfitId, OutfitLevelDTO>(id, first)
{
    /// <summary>The names of the new items.</summary>
    readonly Saved<List<string>> outfitsTempCollected = new($"$OutfitCategory_{id}", []);

    public int NewsOutfits => outfitsTempCollected.Value.Count;

    /// <summary>
    /// True if the player owns more than the items that everyone has from the start. Those are the white items and, in
    /// the case of skins, also one green item.
    /// </summary>
    public bool HasPrizes =>
        collection.Count(static item => item.IsCollected && item.rarity != OutfitManager.RarityId.White)
        > (IsSkin ? 1 : 0);

    public override void OnLoadData()
    {
        base.OnLoadData();
        RefreshNews();
    }

    public void RefreshNews()
    {
        foreach (var item in collection)
            item.is_new = outfitsTempCollected.Value.Contains(item.name);
    }

    public override bool Collect(string _name, bool save)
    {
        if (save && GetSelection(_name) is { IsCollected: false })
            SaveNewItems([.. outfitsTempCollected.Value, _name]);
        return base.Collect(_name, save);
    }

    public void SetOutfitsVistos() => SaveNewItems([]);

    void SaveNewItems(List<string> names)
    {
        outfitsTempCollected.Value = names;
        RefreshNews();
        SaveManager.instance.Save(saveCloud: false, "outfit news");
    }
}
