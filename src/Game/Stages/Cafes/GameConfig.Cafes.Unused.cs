namespace Kettlorum.Game;

/// <remarks>Nobody asks any more.</remarks>
public static partial class GameConfig
{
    public static bool ThresholdTransferAdvise(StageId _stage) => _stage is StageId.Usa or StageId.Japan or StageId.Brazil;

    /// <summary>The newest cafe. The foodtruck is none, and does not count.</summary>
    public static StageId Get_New_Restaurant_ID() => Enum.GetValues<StageId>().Last(stage => stage != StageId.FTR);

    public static bool Can_Fail_Spot_NormalStage(string spot_id) => CanFail(spot_id, LevelManager.instance.GetStage()?.Day ?? 1);
    public static bool ThresholdShowButtonShare() => Unlocks.Sharing.IsOpen;
}
