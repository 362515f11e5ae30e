namespace Kettlorum.Game.Core;

public static partial class GameConfig
{
    /// <summary>How many gems the player pays for improving a machine, in addition to its normal price.</summary>
    public static int Toll_machines(SpotDTO spot) =>
        Has_Toll_machine(spot) ? NumberUtils.TryParse(Remote("test_toll_machines"), 0) : 0;

    public static bool Has_Toll_machine(SpotDTO spot) =>
        LevelManager.instance.Stage != StageId.Usa && !SpotDTO.IsWifiOrWarranty(spot.Id);
}
