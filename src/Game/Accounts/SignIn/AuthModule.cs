namespace Kettlorum.Game.Accounts;

/// <summary>Gets a credential for our server from one of the providers.</summary>
public abstract class AuthModule : Component
{
    /// <summary>The providers that can identify the player. So far, only the games service is implemented.</summary>
    public enum ModId
    {
        None = 0,
        GamesService = 1,
        GameCenter = 2,
        Social = 3,
    }

    public abstract ModId GetModId();

    /// <summary>Stores the credential in <paramref name="data"/>, or the error in <paramref name="status"/>.</summary>
    public abstract IEnumerator<object?> GetCredentials(OperationStatus status, AuthManager.OperationData data);

    /// <summary>Gets another credential after the server has rejected the first one.</summary>
    public abstract IEnumerator<object?> GetCredentialsRetry(OperationStatus status, AuthManager.OperationData data);
}

/// <summary>Signs the player in to the games service, which issues a code for a single sign-in to our server.</summary>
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
        LoginManager.instance.Login(GetModId(), data, result => login.TrySetResult(result));
        // Twice the timeout of the sign-in itself. Normally, the sign-in ends before that. Only if another sign-in has
        // started in the meantime does this one get no answer and time out.
        yield return ServiceTimeout.WaitFor(login.Task, 2 * ServiceTimeout.UsualSeconds);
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
            StoreCredential(status, data, token.Task.Result);
    }

    void StoreCredential(OperationStatus status, AuthManager.OperationData data, string token)
    {
        try
        {
            data.credential = ExternalServices.Current.Server.GetCredential(GetModId(), token);
            status.SetStatus(true, OperationStatus.ECode.None);
        }
        catch (Exception exception)
        {
            Log.Warn($"Can't get a credential, so the player isn't signed in to the server: {exception.Message}");
            status.SetStatus(false, OperationStatus.ECode.None);
        }
    }
}
