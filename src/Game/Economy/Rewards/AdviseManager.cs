namespace Kettlorum.Game;

/// <summary>Knows which machine is worth buying next. So far it has no advice.</summary>
public sealed partial class AdviseManager : OnePerGame<AdviseManager>
{
    /// <param name="level_advise">The day on which it is given.</param>
    /// <param name="id_advise">What to buy.</param>
    public sealed record AdviseDTO(int level_advise, string id_advise);

    public AdviseDTO? Get_Machine_Advise_DTO(StageId stage, int level) => null;

    /// <summary>The machine's id; empty for no advice.</summary>
    public string Get_Machine_Advise(StageId stage, int current_level) => Get_Machine_Advise_DTO(stage, current_level)?.id_advise ?? "";
}
