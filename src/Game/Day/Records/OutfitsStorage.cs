namespace Kettlorum.Game.Day;

/// <summary>The outfit and the dances of a cook, for others to see.</summary>
public sealed class OutfitsStorage
{
    public string gender = "";
    public List<string> outfit_ids = [];
    public List<string> outfit_selections = [];
    public List<string> dance_ids = [];
    public List<string> dance_selections = [];

    internal static (List<string> Kinds, List<string> Names) Worn(OutfitDTO[] outfits) =>
        (
            [.. outfits.Select(static kind => $"{kind.id}")],
            [.. outfits.Select(static kind => kind.GetSelection()?.name ?? "")]
        );

    public void StoreGender(GenderId gender) => this.gender = $"{gender}";

    public void StoreOutfitSelection(OutfitDTO[] outfits) => (outfit_ids, outfit_selections) = Worn(outfits);

    public void StoreDanceSelection(Dictionary<DanceManager.DanceId, string> dances)
    {
        dance_ids = [.. dances.Keys.Select(static id => $"{id}")];
        dance_selections = [.. dances.Values];
    }

    public string Serialize() => JsonHelper.Write(this);

    /// <summary>Returns null if the text can't be read.</summary>
    public static OutfitsStorage? Deserialize(string text) => RecordReader.Read<OutfitsStorage>(text);

    public GenderId GetGender() => Parser.StringToEnum<GenderId>(gender);

    public List<(string Kind, string Name)> GetOutfitSelection() => RecordReader.Pairs(outfit_ids, outfit_selections);

    public List<(string Kind, string Name)> GetDanceSelection() => RecordReader.Pairs(dance_ids, dance_selections);
}

/// <summary>The outfit of a cook on the fame road, where a single dance is enough.</summary>
public sealed class GameplayStorageRTF
{
    public string gender = "";
    public List<string> outfit_ids = [];
    public List<string> outfit_selections = [];
    public string dance_selection = "";

    public void StoreGender(GenderId gender) => this.gender = $"{gender}";

    public void StoreOutfitSelection(OutfitDTO[] outfits) =>
        (outfit_ids, outfit_selections) = OutfitsStorage.Worn(outfits);

    public string Serialize() => JsonHelper.Write(this);
}
