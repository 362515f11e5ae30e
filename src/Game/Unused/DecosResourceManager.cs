namespace Kettlorum.Game.Unused;

/// <summary>Finds the picture of a decoration by its cafe and name, among all that a scene has brought along.</summary>
public sealed class DecosResourceManager : OnePerScene<DecosResourceManager>
{
    public sealed record DecoDTO(string name, string spriteDeco);

    /// <summary>The pictures of one cafe.</summary>
    public sealed record StageDeco(StageId stageID, List<DecoDTO> decoDict);

    /// <summary>Its own, for whoever lists it among his <see cref="Extensions"/>.</summary>
    public StageDeco items = new(StageId.None, []);

    /// <summary>Where to look.</summary>
    public List<DecosResourceManager> Extensions = [];

    public StageDeco? GetStage(StageId stageid) => Extensions.Find(cafe => cafe.items.stageID == stageid)?.items;

    public static DecoDTO? GetDeco(StageDeco decoDict, string _name) =>
        decoDict.decoDict.Find(deco => deco.name == _name);

    /// <summary>Null where there is none.</summary>
    public string? GetSpriteDeco(StageId stageID, string name) =>
        GetStage(stageID) is { } cafe ? GetDeco(cafe, name)?.spriteDeco : null;
}
