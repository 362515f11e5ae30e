namespace Kettlorum.Game.Workshop;

/// <summary>The content that a cafe needs before it can be played. Whatever is missing is null.</summary>
/// <param name="levelJson">The table of its days.</param>
/// <param name="spotManager">The table of its machines and everything else that can be built.</param>
/// <param name="productManager">The table of its dishes.</param>
/// <param name="dlc">
/// Its floor and images. The food truck needs none here, because its kitchens come with the tour.
/// </param>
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

    /// <summary>Checks the current content files of a cafe.</summary>
    public static StageAnalyzer Of(StageId cafe) =>
        new(
            cafe,
            Days(cafe),
            Table($"spots/{cafe}.json"),
            Table($"dishes/{cafe}.json"),
            FindResources(cafe),
            TutorialGroupDict.Game.FindTutorialGroup(cafe)
        );

    static TextAsset? Days(StageId cafe) =>
        cafe == StageId.FTR ? Table(LevelManagerFoodtruck.instance.foodtruck_level.name)
        : LevelManager.instance.list_stageData.FirstOrDefault(days => days.Stage == cafe) is { } days
            ? Table(days.stage_level.name)
        : null;

    static TextAsset? Table(string name) =>
        name.ToLowerInvariant() is var file && Content.Has(file) && !Content.IsBroken(file) ? new(file) : null;

    static DLCStageResources2? FindResources(StageId cafe) =>
        Content.Has($"cafes/{cafe}.json".ToLowerInvariant())
        && CafeResources.Of(cafe) is { } resources
        && resources.HasAssets()
            ? resources
            : null;
}
