namespace Kettlorum.Game.Economy;

/// <summary>Measures how many upgrades of a cafe the player has bought.</summary>
public sealed partial class SpotManager
{
    /// <summary>The result of <see cref="GetMachinesProgress"/> for each cafe when the game was loaded.</summary>
    readonly Dictionary<StageId, float> init_progretionMachine = [];

    public override float GetUpgradesProgress(StageId stage_id)
    {
        var spots = GetItems(stage_id).FindAll(static spot => !SpotDTO.IsBeauty(spot.Id));
        return GetFraction(spots.Sum(spot => spot.GetLevel(stage_id)), spots.Sum(static spot => spot.levels.Count - 1));
    }

    /// <summary>
    /// Returns the fraction of upgrades that the player has bought for the machines in a cafe. The first level of each
    /// machine doesn't count.
    /// </summary>
    public float GetMachinesProgress(StageId stage_id)
    {
        var machines = GetItems(stage_id).FindAll(spot => !spot.GetIgnorePoint() && spot.GetLevel(stage_id) > 0);
        return GetFraction(
            machines.Sum(machine => machine.GetLevel(stage_id) - 1),
            machines.Sum(static machine => machine.levels.Count - 2)
        );
    }

    /// <summary>Returns true if a machine has been improved since the game was loaded.</summary>
    public bool ChangedMachinesProgress(StageId stage_id) =>
        init_progretionMachine.GetValueOrDefault(stage_id) != GetMachinesProgress(stage_id);

    void RememberProgress()
    {
        foreach (var stage in Enum.GetValues<StageId>())
            if (stage != StageId.None)
                init_progretionMachine[stage] = GetMachinesProgress(stage);
    }

    /// <summary>Returns the progress from 0 to 1, or 0 if there is nothing to upgrade.</summary>
    static float GetFraction(int done, int all) => all == 0 ? 0 : (float)done / all;
}
