namespace Kettlorum.Game.Calendar;

public sealed partial class ModifiersManager
{
    /// <summary>Adds the burning rule to a machine whose dishes can burn in this cafe.</summary>
    public void AddMods(StageId stage, Machine machine)
    {
        foreach (var cafe in burnable_dishes)
            if (cafe.stage == stage && cafe.machineIds.Contains(machine.GetSpotId()))
                machine.Object.Add(new RTFBurningRecipes());
    }
}
