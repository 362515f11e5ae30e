namespace Kettlorum.Game.Minigames;

/// <summary>The garden's boxes, and the butterflies above them.</summary>
public sealed class GardenBoard : Component
{
    const float Cell = 79;
    const float PopDelay = .0125f;
    const float NextButterfly = .1f;

    /// <summary>The boxes, row by row from the top.</summary>
    public IReadOnlyList<GardenGridItem> items { get; private set; } = [];

    internal void Build(Action<GardenGridItem> clicked)
    {
        Object.Art("garden/bed");
        items =
        [
            .. Enumerable
                .Range(0, GardenGameSaveData.size_x * GardenGameSaveData.size_y)
                .Select(i =>
                    Object
                        .AddChild(
                            $"box {i}",
                            box => box.Add(new GardenGridItem { index = i, Clicked = clicked }),
                            PlaceOf(i)
                        )
                        .GetRequired<GardenGridItem>()
                ),
        ];
        LoadData();
    }

    /// <summary>
    /// The position of a box, relative to the middle of the bed's picture. The bed is 3 units above the middle of that
    /// picture.
    /// </summary>
    static Vector2 PlaceOf(int i) =>
        new((i % GardenGameSaveData.size_x - 2.5f) * Cell, (2.5f - i / GardenGameSaveData.size_x) * Cell + 3);

    void LoadData()
    {
        var table = GardenGameManager.instance.save_data.table_saveData;
        foreach (var item in items)
            item.LoadData(table[item.index]);
    }

    /// <summary>Shows a new garden, box by box.</summary>
    internal void InitializeAndScaleChildren()
    {
        MiniGameManager.instance.PlayFx("digging-val-reset-table");
        LoadData();
        foreach (var item in items)
            item.PopIn(item.index * PopDelay);
    }

    /// <summary>Shows butterflies flying out of a box and landing on the boxes around it.</summary>
    internal IEnumerator<object?> SpawnHelps(GardenGridItem from)
    {
        var table = GardenGameManager.instance.save_data.table_saveData;
        foreach (var i in GardenGameSaveData.Neighbours(from.index))
        {
            if (!table[i].has_Help)
                continue;
            items[i].SpawnHelp(from.Object.WorldPosition);
            yield return Wait.Seconds(NextButterfly);
        }
    }
}
