namespace Kettlorum.Game;

/// <summary>Our cafes as the player builds them up, and their machines in all that can happen to them.</summary>
sealed class CafePages : Pages
{
    public CafePages()
    {
        for (var level = 1; level <= 3; level++)
        {
            var built = level;
            Page($"cafe-usa-{built}", () => Open(StageId.Usa, built), seconds: .5f, play: null);
            Page($"cafe-usa-{built}-work", () => Open(StageId.Usa, built), seconds: .5f, play: Bustle);
        }
    }

    /// <summary>A cafe with everything at one level, and nobody in it.</summary>
    static void Open(StageId stage, int level)
    {
        Opening.SetLayers();
        Managers.Build();
        LevelManager.instance.Stage = stage;
        foreach (var spot in SpotManager.instance.GetItems(stage)) spot.SetLevel(level, stage);
        // The first look is that of a cafe that is not decorated yet.
        SpotManager.instance.GetItem($"Beauty{stage}")?.SetLevel(level - 1, stage);
        foreach (var dish in ProductManager.instance.GetItems(stage)) dish.SetLevel(1, stage);
        OmniPlayer.Human.menu_for_kitchen = [.. ProductManager.instance.GetItems(stage).Select(static dish => dish.Id)];
        DLCManager.instance.dlc_res = CafeStock.Of(stage);
        SceneObject.Build("seats", static root => root.Add(new PlayerManager { omni_player1 = OmniPlayer.Human }));
        SceneObject.Build("day", static root => root.Add(new GenericLogic()));
        SceneObject.Build("floor", LevelFloor.Build);
    }

    /// <summary>Every third machine works, is done, or is broken; the others wait.</summary>
    static void Bustle(TestGame game)
    {
        var machines = WorldIso.instance.GetMachines().Cast<Machine>().OrderBy(static machine => machine.RestockOnStart).ToArray();
        for (var i = 0; i < machines.Length; i += 3) machines[i].AutoTriggerProd(force: true);
        game.Play(9);
        for (var i = 1; i < machines.Length; i += 3) machines[i].AutoTriggerProd(force: true);
        for (var i = 2; i < machines.Length; i += 3)
            if (!machines[i].RestockOnStart) machines[i].Broke(sfx: false);
        game.Play(1.2f);
    }
}
