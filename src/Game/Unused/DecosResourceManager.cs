namespace Kettlorum.Game.Unused;

/// <summary>Finds the image of a decoration by its cafe and name.</summary>
public sealed class DecosResourceManager : OnePerScene<DecosResourceManager>
{
    public sealed record DecoDTO(string name, string spriteDeco);

    /// <summary>The images of one cafe's decorations.</summary>
    public sealed record StageDeco(StageId stageID, List<DecoDTO> decoDict);

    /// <summary>
    /// The images that this object contributes, if another one lists it in its <see cref="Extensions"/>.
    /// </summary>
    public StageDeco items = new(StageId.None, []);

    /// <summary>The objects to search, each with the images of one cafe.</summary>
    public List<DecosResourceManager> Extensions = [];

    public StageDeco? GetStage(StageId stageid) => Extensions.Find(cafe => cafe.items.stageID == stageid)?.items;

    public static DecoDTO? GetDeco(StageDeco decoDict, string _name) =>
        decoDict.decoDict.Find(deco => deco.name == _name);

    /// <summary>Returns null if there is no such image.</summary>
    public string? GetSpriteDeco(StageId stageID, string name) =>
        GetStage(stageID) is { } cafe ? GetDeco(cafe, name)?.spriteDeco : null;
}
