namespace Kettlorum.Tests;

/// <summary>A day in our first cafe, with a cook and all its machines, but without guests.</summary>
public abstract class Diner : Evening
{
    protected static Player Cook => PlayerManager.instance.Player1!;

    protected static void OpenDiner(Template? day = null)
    {
        Begin();
        foreach (var spot in Spots.GetItems(StageId.Usa)) spot.SetLevel(1, StageId.Usa);
        DLCManager.instance.dlc_res = CafeStock.Of(StageId.Usa);
        SceneObject.Build("seats", root => root.Add(new PlayerManager { omni_player1 = Human }));
        SceneObject.Build("day", day ?? (root => root.Add(new GenericLogic())));
        SceneObject.Build("floor", LevelFloor.Build);
        Frame();
        GenericLogic.instance.GameRun();
    }

    /// <summary>Presses the middle of a cell.</summary>
    protected static void TapFloor(int x, int y)
    {
        var at = WorldIso.instance.map_tile.ToWorld(WorldIso.instance.grid[x, y].Position);
        Pointer.ReportPress(at);
        Pointer.ReportRelease(at);
        Frame();
    }

    protected static ProductCarry.ProductCarryDTO Dish(string id, bool burnt = false) => new(id, new ProductGame("food/coffee"), burnt);
}
