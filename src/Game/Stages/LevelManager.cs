namespace Kettlorum.Game;

/// <summary>All cafes, and how far the player has come in each. So far it knows none.</summary>
public sealed partial class LevelManager : OnePerGame<LevelManager>
{
    /// <summary>The cafe that the player is in.</summary>
    public StageId stage { get; private set; }

    /// <summary>Null where there is no such cafe. Without a name, the one that the player is in.</summary>
    public StageDTO? GetStage(StageId stage_id = StageId.None) => null;

    /// <summary>Of all cafes together.</summary>
    public int GetCurrentStars(bool include_rtf, bool include_beauty = true) => 0;
}
