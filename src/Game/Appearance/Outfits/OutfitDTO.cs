namespace Kettlorum.Game;

/// <summary>All hats, or all of another kind. Those that are new carry a badge until the player has looked at them.</summary>
public sealed partial class OutfitDTO : ItemCollectDTO<OutfitManager.OutfitId, OutfitLevelDTO>
{
    string outfitCategory_id = "";

    /// <summary>The names of the new ones.</summary>
    List<string> outfitsTempCollected = [];

    public int NewsOutfits => outfitsTempCollected.Count;

    /// <summary>The player has more than everybody has.</summary>
    public bool HasPrizes => collection.Exists(static item => item.IsCollected && item.rarity != OutfitManager.RarityId.White);

    public override void RegisterData()
    {
        base.RegisterData();
        outfitCategory_id = $"$OutfitCategory_{id}";
        SaveManager.instance.RegisterData(outfitCategory_id, Array.Empty<string>());
    }

    public override void LoadData()
    {
        base.LoadData();
        outfitsTempCollected = SaveManager.instance.GetDataListString(outfitCategory_id).FindAll(static name => name.Length > 0);
        RefreshNews();
    }

    public void RefreshNews()
    {
        foreach (var item in collection) item.is_new = outfitsTempCollected.Contains(item.name);
    }

    public override bool Collect(string _name, bool save)
    {
        if (save && GetSelection(_name) is { IsCollected: false }) KeepNews([.. outfitsTempCollected, _name]);
        return base.Collect(_name, save);
    }

    public void SetOutfitsVistos() => KeepNews([]);

    void KeepNews(List<string> names)
    {
        outfitsTempCollected = names;
        RefreshNews();
        SaveManager.instance.SetData(outfitCategory_id, names);
        SaveManager.instance.Save(saveCloud: false, "outfit news");
    }
}
