namespace Kettlorum.Game.Accounts;

/// <summary>Signs the player in to the platform. Each provider is a component on the same object.</summary>
public sealed class LoginManager : OnePerGame<LoginManager>
{
    public void Login(AuthModule.ModId modId, AuthManager.OperationData data, Action<OperationStatus> onLogin)
    {
        if (GetLoginModule(modId) is { } module)
            module.Login(data, onLogin);
        else
            onLogin(OperationStatus.Failed(OperationStatus.ECode.ModNotFound));
    }

    /// <summary>Gets the token that identifies the player to our server, or an empty string if there's none.</summary>
    public void GetToken(AuthModule.ModId modId, bool retry, Action<string> onGetToken)
    {
        if (GetLoginModule(modId) is { } module)
            module.GetToken(retry, onGetToken);
        else
            onGetToken("");
    }

    public bool IsLogged(AuthModule.ModId modId) => GetLoginModule(modId)?.IsLogged() ?? false;

    public LoginModule? GetLoginModule(AuthModule.ModId modId)
    {
        foreach (var component in Object.Components)
            if (component is LoginModule module && module.GetModId() == modId)
                return module;
        MyLogger.LogError($"LoginModule {modId} not found.");
        return null;
    }
}

/// <summary>A provider that the player can sign in with.</summary>
public abstract class LoginModule : Component
{
    public abstract AuthModule.ModId GetModId();
    public abstract bool IsLogged();

    /// <summary>
    /// Signs in. Always calls back, but if this is called several times, only the latest callback is used.
    /// </summary>
    public abstract void Login(AuthManager.OperationData data, Action<OperationStatus> onLogin);

    /// <param name="retry">If true, the server has rejected the previous token.</param>
    /// <param name="onGetToken">Called with the token, or with an empty string if there's none.</param>
    public abstract void GetToken(bool retry, Action<string> onGetToken);
}

/// <summary>Signs in with the platform's games service.</summary>
public sealed class LoginModuleGamesService : LoginModule
{
    /// <summary>
    /// The status of the latest attempt. All attempts share this object, so a caller that keeps a reference to it also
    /// sees the results of later attempts.
    /// </summary>
    readonly OperationStatus status = OperationStatus.Failed(OperationStatus.ECode.None);
    Action<OperationStatus>? onLogin;

    static IGamesService Games => ExternalServices.Current.Games;

    public override AuthModule.ModId GetModId() => AuthModule.ModId.GamesService;

    public override bool IsLogged() => Games.Player is not null;

    public override void Login(AuthManager.OperationData data, Action<OperationStatus> onLogin)
    {
        this.onLogin = onLogin;
        StartRoutine(SignIn(data.force_login));
    }

    public override void GetToken(bool retry, Action<string> onGetToken) =>
        StartRoutine(RequestCode(retry, onGetToken));

    IEnumerator<object?> SignIn(bool interactive)
    {
        if (!IsLogged())
        {
            var response = Games.SignIn(interactive);
            yield return ServiceTimeout.WaitFor(response);
            if (!IsLogged())
                Tracking.Log($"GPGS init failed with error {response.Reason()}");
        }
        Report();
    }

    void Report()
    {
        if (Games.Player is { } player)
        {
            status.SetStatus(true, OperationStatus.ECode.None);
            AuthManager.instance.authUser.SetLogin(player);
        }
        else
            status.SetStatus(false, OperationStatus.ECode.Unauthenticated);
        var callback = onLogin;
        onLogin = null;
        callback?.Invoke(status);
    }

    static IEnumerator<object?> RequestCode(bool fresh, Action<string> onGetToken)
    {
        var code = Games.GetServerCode(fresh);
        yield return ServiceTimeout.WaitFor(code);
        onGetToken(code.IsCompletedSuccessfully ? code.Result : "");
    }
}
