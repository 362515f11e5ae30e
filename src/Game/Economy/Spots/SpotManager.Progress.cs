namespace Kettlorum.Game.Economy;

/// <summary>How far a cafe is built up.</summary>
public sealed partial class SpotManager
{
    /// <summary>Right after loading.</summary>
    readonly Dictionary<StageId, float> init_progretionMachine = [];

    public override float GetUpgradesProgress(StageId stage_id)
    {
        var spots = GetItems(stage_id).FindAll(static spot => !SpotDTO.IsBeauty(spot.Id));
        return Share(spots.Sum(spot => spot.GetLevel(stage_id)), spots.Sum(static spot => spot.levels.Count - 1));
    }

    /// <summary>Of the machines that stand there, how many of the levels after the first are bought.</summary>
    public float GetMachinesProgress(StageId stage_id)
    {
        var machines = GetItems(stage_id).FindAll(spot => !spot.GetIgnorePoint() && spot.GetLevel(stage_id) > 0);
        return Share(
            machines.Sum(machine => machine.GetLevel(stage_id) - 1),
            machines.Sum(static machine => machine.levels.Count - 2)
        );
    }

    /// <summary>Whether a machine was improved since the game was loaded.</summary>
    public bool ChangedMachinesProgress(StageId stage_id) =>
        init_progretionMachine.GetValueOrDefault(stage_id) != GetMachinesProgress(stage_id);

    void RememberProgress()
    {
        foreach (var stage in Enum.GetValues<StageId>())
            if (stage != StageId.None)
                init_progretionMachine[stage] = GetMachinesProgress(stage);
    }

    /// <summary>How much is done, from 0 to 1. Where there is nothing to do, nothing is done.</summary>
    static float Share(int done, int all) => all == 0 ? 0 : (float)done / all;
}
