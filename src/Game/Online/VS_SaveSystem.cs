namespace Kettlorum.Game;

/// <summary>Duels, as our server knows them. So far there are none.</summary>
public sealed class VS_SaveSystem : OnePerGame<VS_SaveSystem>
{
    /// <summary>A duel as it goes to the server, for others to play against.</summary>
    /// <param name="datax">A <see cref="GameplayStorage"/>.</param>
    public sealed record MatchDTO(string stage_id, int level, int recipes, int stars, int score, float time, int combo_money, int combo_max, string datax);

    static readonly PerGame<(bool BySurrender, bool ByFault)> end = new(static () => (false, false));

    /// <summary>The player has given up the duel that ended last.</summary>
    public static bool MatchEndedBySurrender { get => end.Value.BySurrender; set => end.Value = end.Value with { BySurrender = value }; }

    /// <summary>It ended because the opponent was gone.</summary>
    public static bool MatchEndedByFault { get => end.Value.ByFault; set => end.Value = end.Value with { ByFault = value }; }

    /// <summary>This machine is good enough for duels.</summary>
    public bool CanBM => SystemUtils.GetAndroidVersion() > 20;

    public bool IsUsingTickets => false;
    public void SaveMatch(MatchDTO match) { }
    public void SaveScore(string stage_id, int level, int stars, int me_score, int op_score, bool isUsingTicket, string datax) { }
    public void SetRankingDirty() { }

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
