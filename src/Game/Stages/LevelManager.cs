namespace Kettlorum.Game;

/// <summary>Every cafe, and which of them the player is in. So far all are alike, and nothing is remembered.</summary>
public sealed partial class LevelManager : OnePerGame<LevelManager>
{
    readonly Dictionary<StageId, StageDTO> stages =
        Enum.GetValues<StageId>().Where(static stage => stage != StageId.None).ToDictionary(static stage => stage, static stage => new StageDTO(stage));

    /// <summary>The cafe that the player is in; none until one is chosen.</summary>
    public StageId stage { get; private set; }

    /// <summary>Takes the player to another cafe.</summary>
    public StageId Stage
    {
        get => stage;
        set => stage = value;
    }

    /// <summary>Null where there is no such cafe. Without a name, the one that the player is in.</summary>
    public StageDTO? GetStage(StageId stage_id = StageId.None) => stages.GetValueOrDefault(stage_id == StageId.None ? stage : stage_id);

    /// <summary>Days won in all cafes together.</summary>
    public int GetTotalDays() => stages.Values.Sum(static stage => stage.DayBest - 1);

    /// <summary>Of all cafes together.</summary>
    public int GetCurrentStars(bool include_rtf, bool include_beauty = true) => 0;
}
