namespace Kettlorum.Game;

/// <summary>Duels, as our server knows them. So far there are none.</summary>
public sealed class VS_SaveSystem : OnePerGame<VS_SaveSystem>
{
    /// <summary>The player has given up the duel that ended last.</summary>
    public static bool MatchEndedBySurrender => false;

    /// <summary>What the player is told of an error, by the name of its code.</summary>
    public static string GetErrorCaption(string error_code) => error_code switch
    {
        "GooglePlayCancelled" => "login_caption",
        "FailedPrecondition" => "new_version_caption",
        nameof(OperationStatus.ECode.Unauthenticated) or nameof(OperationStatus.ECode.ModNotFound) or nameof(OperationStatus.ECode.AutoNotFound)
            or nameof(OperationStatus.ECode.DependenciesNotResolved) or nameof(OperationStatus.ECode.NullCredential)
            or nameof(OperationStatus.ECode.InternalError) => "bm_error_session",
        nameof(OperationStatus.ECode.GameCenterManual) => "bm_error_ban",
        _ => "bm_error_network",
    };
}
