namespace Kettlorum.Game;

public static partial class GlobalEventConfig
{
    /// <summary>The cafe of the last great season.</summary>
    public const StageId LATEST_SEASON = StageId.VAL24;
}
