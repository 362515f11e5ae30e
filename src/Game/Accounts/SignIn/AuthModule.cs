namespace Kettlorum.Game.Accounts;

/// <summary>Turns a sign-in at one provider into a credential for our server.</summary>
public abstract class AuthModule : Component
{
    /// <summary>Who vouches for the player. Only the games service does so far.</summary>
    public enum ModId
    {
        None = 0,
        GamesService = 1,
        GameCenter = 2,
        Social = 3,
    }

    public abstract ModId GetModId();

    /// <summary>Leaves the credential in the data, or in the status why there is none.</summary>
    public abstract IEnumerator<object?> GetCredentials(OperationStatus status, AuthManager.OperationData data);

    /// <summary>The first credential was refused.</summary>
    public abstract IEnumerator<object?> GetCredentialsRetry(OperationStatus status, AuthManager.OperationData data);
}

/// <summary>The games service signs the player in and gives him a code, good for one sign-in at our server.</summary>
public sealed class AuthModuleGamesService : AuthModule
{
    public override ModId GetModId() => ModId.GamesService;

    public override IEnumerator<object?> GetCredentials(OperationStatus status, AuthManager.OperationData data) =>
        GetCredentials(status, data, freshCode: false);

    public override IEnumerator<object?> GetCredentialsRetry(OperationStatus status, AuthManager.OperationData data) =>
        GetCredentials(status, data, freshCode: true);

    IEnumerator<object?> GetCredentials(OperationStatus status, AuthManager.OperationData data, bool freshCode)
    {
        var login = new TaskCompletionSource<OperationStatus>();
        LoginManager.instance.Login(GetModId(), data, answer => login.TrySetResult(answer));
        // Twice the time of the sign-in itself. It only runs out when somebody else has signed in meanwhile and got our answer.
        yield return Patience.For(login.Task, 2 * Patience.UsualSeconds);
        if (!login.Task.IsCompleted || !login.Task.Result.Success)
        {
            status.SetStatus(
                false,
                login.Task.IsCompleted ? login.Task.Result.errorCode : OperationStatus.ECode.Unauthenticated
            );
            yield break;
        }

        var token = new TaskCompletionSource<string>();
        LoginManager.instance.GetToken(GetModId(), retry: freshCode, token.SetResult);
        while (!token.Task.IsCompleted)
            yield return null;
        if (token.Task.Result.Length == 0)
            status.SetStatus(false, OperationStatus.ECode.Unauthenticated);
        else
            TakeCredential(status, data, token.Task.Result);
    }

    void TakeCredential(OperationStatus status, AuthManager.OperationData data, string token)
    {
        try
        {
            data.credential = OutsideWorld.Now.Server.GetCredential(GetModId(), token);
            status.SetStatus(true, OperationStatus.ECode.None);
        }
        catch (Exception fault)
        {
            MyLogger.LogError(fault);
            status.SetStatus(false, OperationStatus.ECode.None);
        }
    }
}
