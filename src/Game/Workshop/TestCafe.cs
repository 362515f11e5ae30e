namespace Kettlorum.Game;

/// <summary>A cafe with everything built, open at once: no map and no day leads there. For tests, and for pages of the picture book.</summary>
public static class TestCafe
{
    /// <summary>A day that is only what its caller makes of it.</summary>
    public sealed class OpenDay : GenericLogic
    {
        /// <summary>What things on the floor have earned by themselves.</summary>
        public List<int> Earned { get; } = [];

        public override bool MayI(MayIId id) => true;
        public override void CollectOther(int price, OmniPlayer omniPlayer) => Earned.Add(price);
    }

    /// <param name="stage">Which.</param>
    /// <param name="level">Of all machines and attractions. Its decoration is one behind, for a cafe has one from the start.</param>
    /// <param name="change">Called before anything is built, when the managers are there.</param>
    public static OpenDay Open(StageId stage, int level, Action? change = null)
    {
        Opening.SetLayers();
        Managers.Build();
        LevelManager.instance.Stage = stage;
        foreach (var spot in SpotManager.instance.GetItems(stage)) spot.SetLevel(level, stage);
        SpotManager.instance.GetItem($"Beauty{stage}")?.SetLevel(level - 1, stage);
        foreach (var dish in ProductManager.instance.GetItems(stage)) dish.SetLevel(1, stage);
        OmniPlayer.Human.menu_for_kitchen = [.. ProductManager.instance.GetItems(stage).Select(static dish => dish.Id)];
        change?.Invoke();
        DLCManager.instance.dlc_res = CafeStock.Of(stage);
        SceneObject.Build("seats", static root => root.Add(new PlayerManager { omni_player1 = OmniPlayer.Human }));
        var day = SceneObject.Build<OpenDay>("day", static root => root.Add(new OpenDay()));
        SceneObject.Build("floor", LevelFloor.Build);
        return day;
    }
}
