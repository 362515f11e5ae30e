namespace Kettlorum.Game;

/// <summary>The fame road's results, as our server knows them. So far there are none.</summary>
public sealed class RTF_SaveSystem : OnePerGame<RTF_SaveSystem>
{
    /// <param name="datax">A <see cref="GameplayStorageRTF"/>.</param>
    public sealed record RTFLevelMetadataDTO(int level, int score, int stars, string datax);

    public void SaveLevel(StageId stage_id, RTFLevelMetadataDTO level) { }
}
