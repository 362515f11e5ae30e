namespace Kettlorum.Game.Calendar;

public sealed partial class ModifiersManager
{
    /// <summary>
    /// Makes the machine burn dishes that stay in it for too long, if it's one that can do so in this cafe.
    /// </summary>
    public void AddMods(StageId stage, Machine machine)
    {
        foreach (var cafe in burnable_dishes)
            if (cafe.stage == stage && cafe.machineIds.Contains(machine.GetSpotId()))
                machine.Object.Add(new RTFBurningRecipes());
    }
}
