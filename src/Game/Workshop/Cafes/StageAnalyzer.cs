namespace Kettlorum.Game.Workshop;

/// <summary>What a cafe needs before anybody can work there. Null is what it lacks.</summary>
/// <param name="stageId">Which.</param>
/// <param name="levelJson">Its days.</param>
/// <param name="spotManager">What can be built.</param>
/// <param name="productManager">What is cooked.</param>
/// <param name="dlc">Its floor and its pictures. The truck's come with its road.</param>
/// <param name="tutoGroup">Its lessons.</param>
public sealed record StageAnalyzer(
    StageId stageId,
    TextAsset? levelJson,
    TextAsset? spotManager,
    TextAsset? productManager,
    DLCStageResources2? dlc,
    TutorialGroup? tutoGroup
)
{
    public bool HasAssets() => !Missing.Any();

    internal IEnumerable<string> Missing
    {
        get
        {
            if (levelJson is null)
                yield return "days";
            if (spotManager is null)
                yield return "spots";
            if (productManager is null)
                yield return "dishes";
            if (dlc is null && stageId != StageId.FTR)
                yield return "floor";
            if (tutoGroup is null)
                yield return "lessons";
        }
    }

    /// <summary>Looks at a cafe as it lies in the content now.</summary>
    public static StageAnalyzer Of(StageId cafe) =>
        new(
            cafe,
            Days(cafe),
            Table($"spots/{cafe}.json"),
            Table($"dishes/{cafe}.json"),
            Floor(cafe),
            TutorialGroupDict.Game.FindTutorialGroup(cafe)
        );

    static TextAsset? Days(StageId cafe) =>
        cafe == StageId.FTR ? Table(LevelManagerFoodtruck.instance.foodtruck_level.name)
        : LevelManager.instance.list_stageData.FirstOrDefault(days => days.Stage == cafe) is { } days
            ? Table(days.stage_level.name)
        : null;

    static TextAsset? Table(string name) =>
        name.ToLowerInvariant() is var file && Content.Has(file) && !Content.IsBroken(file) ? new(file) : null;

    static DLCStageResources2? Floor(StageId cafe) =>
        Content.Has($"cafes/{cafe}.json".ToLowerInvariant()) && CafeStock.Of(cafe) is { } stock && stock.HasAssets()
            ? stock
            : null;
}
