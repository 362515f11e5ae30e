namespace Kettlorum.Game.Economy;

/// <summary>Knows which machine is worth improving next: content/advice.json.</summary>
public sealed class AdviseManager : OnePerGame<AdviseManager>
{
    sealed record Row(int Day, string Machine);

    /// <summary>Advice for a machine that is still as it came.</summary>
    /// <param name="id_advise">The machine.</param>
    /// <param name="stage">The cafe it stands in.</param>
    /// <param name="level_advise">From this day on.</param>
    public sealed record AdviseDTO(string id_advise, StageId stage, int level_advise)
    {
        public int Get_Current_Level() => SpotManager.instance.GetItem(id_advise)?.GetLevel(stage) ?? 0;
    }

    public List<AdviseDTO> advise_machines =
    [
        .. from cafe in Content.Table<Dictionary<StageId, Row[]>>("advice.json")
        from row in cafe.Value
        select new AdviseDTO(row.Machine, cafe.Key, row.Day),
    ];

    /// <param name="stage">The cafe.</param>
    /// <param name="level">The best day there.</param>
    /// <returns>The machine; empty when there is no advice.</returns>
    public string Get_Machine_Advise(StageId stage, int level) => Get_Machine_Advise_DTO(stage, level)?.id_advise ?? "";

    /// <summary>The latest that applies; null when all has been done.</summary>
    public AdviseDTO? Get_Machine_Advise_DTO(StageId stage, int level) =>
        advise_machines
            .Where(advice => advice.stage == stage && advice.level_advise <= level && advice.Get_Current_Level() == 1)
            .OrderBy(static advice => advice.level_advise)
            .LastOrDefault();
}
