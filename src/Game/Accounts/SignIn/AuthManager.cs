namespace Kettlorum.Game.Accounts;

/// <summary>
/// Signs the player in to our server. Cloud copies and everything that players do together are stored for a user of
/// that server. The player can be identified by different providers, each of which is a component on the same object.
/// </summary>
public sealed class AuthManager : OnePerGame<AuthManager>
{
    /// <summary>
    /// The key of the provider that was used last. It's stored in the preferences of this machine, but not in the saved
    /// game.
    /// </summary>
    const string LAST_AUTH_KEY = "lastAuth";

    bool flag_auth;
    bool temp_forcedLogin;
    AuthModule.ModId temp_modId;
    Action<bool, string>? onAuth;

    /// <summary>The player, as known to our server or, until they have signed in there, to the platform.</summary>
    public sealed class AuthUser
    {
        Account? login;

        public Account? user { get; internal set; }
        public string UserId => (user ?? login)?.Id ?? "";
        public string DisplayName => (user ?? login)?.DisplayName ?? "";

        internal void SetLogin(Account player) => login = player;
    }

    /// <summary>The data that one sign-in attempt collects.</summary>
    /// <param name="force_login">
    /// If true, the player has asked to sign in, so the platform may show its own sign-in window.
    /// </param>
    public sealed class OperationData(bool force_login)
    {
        public bool force_login { get; } = force_login;
        public Credential? credential;
        public Account? user;
    }

    static IServer Server => ExternalServices.Current.Server;

    public AuthUser authUser { get; } = new();

    public static bool IsLogged() => CloudServicesResolver.instance.IsGuchi && Server.User is not null;

    /// <summary>
    /// Starts signing in on the next frame. Calls back with true on success, or with false and the name of the error.
    /// If this is called several times, only the latest callback is used.
    /// </summary>
    public void Auth(AuthModule.ModId modId, bool forcedLogin, Action<bool, string> onAuth)
    {
        this.onAuth = onAuth;
        temp_modId = modId;
        temp_forcedLogin = forcedLogin;
        flag_auth = true;
        MyLogger.Log($"Loggin wth {modId}.");
    }

    /// <summary>
    /// Signs out of our server. Until the next sign-in, <see cref="authUser"/> is the platform's player again.
    /// </summary>
    public void SignOut()
    {
        Server.SignOut();
        authUser.user = null;
    }

    /// <summary>Signs in with the provider that was used last time.</summary>
    public void AuthAuto(bool forcedLogin, Action<bool, string> onAuth)
    {
        if ((AuthModule.ModId)Preferences.Player.Integer(LAST_AUTH_KEY) is var last and not AuthModule.ModId.None)
        {
            Auth(last, forcedLogin, onAuth);
            MyLogger.Log($"Using {last} as auto login.");
            return;
        }
        this.onAuth = onAuth;
        AuthFailed(OperationStatus.Failed(OperationStatus.ECode.AutoNotFound));
        MyLogger.LogWarning("Auto auth not available.");
    }

    protected override void Step()
    {
        if (!flag_auth)
            return;
        flag_auth = false;
        StartRoutine(IAuth());
    }

    IEnumerator<object?> IAuth()
    {
        var status = OperationStatus.Failed(OperationStatus.ECode.None);
        var data = new OperationData(temp_forcedLogin);
        yield return ICheckAuth(status, data);
        if (status.Success)
            AuthSucceed(data.user!, temp_modId);
        else
            AuthFailed(status);
    }

    /// <summary>Makes sure that a user is signed in. Run this before any call to the server.</summary>
    public IEnumerator<object?> ICheckAuth(OperationStatus status, OperationData data)
    {
        yield return ICheckDependencies(status);
        if (!status.Success)
            yield break;

        yield return IsSessionUpToDate(status);
        if (status.Success)
        {
            data.user = Server.User;
            Tracking.Log("Auth Cache found.");
            yield break;
        }

        if (GetAuthModule(temp_modId) is not { } module)
        {
            status.SetStatus(false, OperationStatus.ECode.ModNotFound);
            yield break;
        }
        yield return module.GetCredentials(status, data);
        if (!status.Success)
            yield break;
        yield return ISignIn(status, data);
        if (status.Success)
            yield break;

        Server.SignOut();
        yield return module.GetCredentialsRetry(status, data);
        yield return ISignIn(status, data);
        Tracking.Log("Auth retry.");
    }

    static IEnumerator<object?> ICheckDependencies(OperationStatus status)
    {
        var resolver = CloudServicesResolver.instance;
        while (!resolver.IsReady)
            yield return null;
        status.SetStatus(
            resolver.Success,
            resolver.Success ? OperationStatus.ECode.None : OperationStatus.ECode.DependenciesNotResolved
        );
    }

    static IEnumerator<object?> IsSessionUpToDate(OperationStatus status)
    {
        if (Server.User is null)
        {
            status.SetStatus(false, OperationStatus.ECode.Unauthenticated);
            yield break;
        }
        var refreshed = Server.RefreshUser();
        yield return ServiceTimeout.WaitFor(refreshed);
        SetStatus(status, refreshed);
    }

    static IEnumerator<object?> ISignIn(OperationStatus status, OperationData data)
    {
        if (data.credential is null)
        {
            status.SetStatus(false, OperationStatus.ECode.NullCredential);
            yield break;
        }
        var user = Server.SignIn(data.credential);
        yield return ServiceTimeout.WaitFor(user);
        SetStatus(status, user);
        if (status.Success)
            data.user = user.Result;
        else
            Tracking.Log(user.Reason());
    }

    static void SetStatus(OperationStatus status, Task response) =>
        status.SetStatus(
            response.IsCompletedSuccessfully,
            response.IsCompletedSuccessfully ? OperationStatus.ECode.None : OperationStatus.ECode.InternalError
        );

    void AuthSucceed(Account user, AuthModule.ModId modId)
    {
        authUser.user = user;
        ReportSignIn(true, "");
        if (modId != AuthModule.ModId.None)
            Preferences.Player.Set(LAST_AUTH_KEY, (int)modId);
        TrackingAnalManager.Instance.SetUserProfile(authUser.UserId, authUser.DisplayName);
    }

    void AuthFailed(OperationStatus status) => ReportSignIn(false, status.ErrorCode);

    void ReportSignIn(bool success, string errorCode)
    {
        var callback = onAuth;
        onAuth = null;
        callback?.Invoke(success, errorCode);
    }

    AuthModule? GetAuthModule(AuthModule.ModId modId)
    {
        foreach (var component in Object.Components)
            if (component is AuthModule module && module.GetModId() == modId)
                return module;
        MyLogger.LogError($"AuthModule {modId} not found.");
        return null;
    }
}
