namespace Kettlorum.Game;

public static partial class GameConfig
{
    /// <summary>The newest cafe. The foodtruck is none, and does not count.</summary>
    public static StageId Get_New_Restaurant_ID() => Enum.GetValues<StageId>().Last(stage => stage != StageId.FTR);
}
