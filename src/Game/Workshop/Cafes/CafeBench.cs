/*
 * Fills a grid with one row per cafe while the bench is already in view. Build makes the grid and
 * hands it to the component, whose CheckAll routine starts with it. For each stage, StageAnalyzer
 * finds what is missing and Add turns the result into a row.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows all cafes and what each still lacks. Only one cafe is checked per frame, because each has about a hundred
/// images.
/// </summary>
sealed class CafeBench(SceneObject list) : Component
{
    const float Width = 174;
    const float Height = 66;

    internal static void Build(SceneObject root)
    {
        var list = root.AddChild("cafes");
        list.Y = -40;
        list.Add(
            new GridLayout
            {
                Columns = 6,
                CellSize = new(Width, Height),
                Spacing = new(8),
                FitsWidth = true,
                FitsHeight = true,
            }
        );
        root.Add(new CafeBench(list));
    }

    protected override void Started() => StartRoutine(CheckAll());

    IEnumerator<object?> CheckAll()
    {
        // The food truck is appended, so its row comes last.
        foreach (var cafe in LevelManager.instance.stages.Select(static cafe => cafe.stage_id).Append(StageId.FTR))
        {
            Add(StageAnalyzer.Of(cafe));
            yield return null;
        }
    }

    void Add(StageAnalyzer cafe)
    {
        var row = list.AddChild($"{cafe.stageId}");
        row.Size = new(Width, Height);
        row.Nine("row", Width, Height);
        var isComplete = cafe.HasAssets();
        row.Picture(Pieces.Kit + (isComplete ? "rule-yes" : "rule-no"), 30, Width / 2 - 28, 3);
        // An incomplete cafe's name moves up from 3 to 12, to leave room for the list of missing
        // content at -11.
        row.Read($"{cafe.stageId}", 18, 18 - Width / 2, isComplete ? 3 : 12, align: 0);
        if (!isComplete)
            row.Read($"no {string.Join(", ", cafe.Missing)}", 13, 18 - Width / 2, -11, align: 0);
    }
}
