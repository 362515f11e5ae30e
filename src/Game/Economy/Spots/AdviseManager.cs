namespace Kettlorum.Game.Economy;

/// <summary>Recommends which machine to upgrade next. The recommendations are in content/advice.json.</summary>
public sealed class AdviseManager : OnePerGame<AdviseManager>
{
    sealed record Row(int Day, string Machine);

    /// <summary>Recommends a machine that hasn't been upgraded yet.</summary>
    /// <param name="id_advise">The id of the machine.</param>
    /// <param name="stage">The cafe that contains the machine.</param>
    /// <param name="level_advise">The first day on which the recommendation applies.</param>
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

    /// <param name="level">The best day that the player has reached in the cafe.</param>
    /// <returns>The id of the machine, or an empty string if there is no recommendation.</returns>
    public string Get_Machine_Advise(StageId stage, int level) => Get_Machine_Advise_DTO(stage, level)?.id_advise ?? "";

    /// <summary>Returns the latest recommendation that applies, or null if the player has followed them all.</summary>
    public AdviseDTO? Get_Machine_Advise_DTO(StageId stage, int level) =>
        advise_machines
            .Where(advice => advice.stage == stage && advice.level_advise <= level && advice.Get_Current_Level() == 1)
            .OrderBy(static advice => advice.level_advise)
            .LastOrDefault();
}
