namespace Kettlorum.Game.Calendar;

public sealed partial class ModifiersManager
{
    /// <summary>Gives a machine the rules that hold for it in this cafe.</summary>
    public void AddMods(StageId stage, Machine machine)
    {
        foreach (var cafe in burnable_dishes)
            if (cafe.stage == stage && cafe.machineIds.Contains(machine.GetSpotId()))
                machine.Object.Add(new RTFBurningRecipes());
    }
}
