namespace Kettlorum.Game.Calendar;

public sealed partial class ModifiersManager
{
    /// <summary>
    /// If the machine is on the cafe's list of machines in which dishes can burn, burns dishes that stay in it for too
    /// long.
    /// </summary>
    public void AddMods(StageId stage, Machine machine)
    {
        foreach (var cafe in burnable_dishes)
            if (cafe.stage == stage && cafe.machineIds.Contains(machine.GetSpotId()))
                machine.Object.Add(new RTFBurningRecipes());
    }
}
