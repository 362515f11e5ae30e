namespace Kettlorum.Game.Accounts;

/// <summary>Signs the player in to his platform. Each provider is a part on this object.</summary>
public sealed class LoginManager : OnePerGame<LoginManager>
{
    public void Login(AuthModule.ModId modId, AuthManager.OperationData data, Action<OperationStatus> onLogin)
    {
        if (GetLoginModule(modId) is { } module)
            module.Login(data, onLogin);
        else
            onLogin(OperationStatus.Failed(OperationStatus.ECode.ModNotFound));
    }

    /// <summary>What proves the player to our server; empty when there is nothing.</summary>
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
        foreach (var part in Object.Components)
            if (part is LoginModule module && module.GetModId() == modId)
                return module;
        MyLogger.LogError($"LoginModule {modId} not found.");
        return null;
    }
}

/// <summary>One provider to sign in with.</summary>
public abstract class LoginModule : Component
{
    public abstract AuthModule.ModId GetModId();
    public abstract bool IsLogged();

    /// <summary>Always answers, but only the latest who asked.</summary>
    public abstract void Login(AuthManager.OperationData data, Action<OperationStatus> onLogin);

    /// <param name="retry">The last one was refused.</param>
    /// <param name="onGetToken">Gets the token; an empty one when there is none.</param>
    public abstract void GetToken(bool retry, Action<string> onGetToken);
}

/// <summary>The platform's games service.</summary>
public sealed class LoginModuleGamesService : LoginModule
{
    /// <summary>One for all attempts: whoever holds it sees the latest.</summary>
    readonly OperationStatus status = OperationStatus.Failed(OperationStatus.ECode.None);
    Action<OperationStatus>? onLogin;

    static IGamesService Games => OutsideWorld.Now.Games;

    public override AuthModule.ModId GetModId() => AuthModule.ModId.GamesService;

    public override bool IsLogged() => Games.Player is not null;

    public override void Login(AuthManager.OperationData data, Action<OperationStatus> onLogin)
    {
        this.onLogin = onLogin;
        Run(SignIn(data.force_login));
    }

    public override void GetToken(bool retry, Action<string> onGetToken) => Run(AskForCode(retry, onGetToken));

    IEnumerator<object?> SignIn(bool interactive)
    {
        if (!IsLogged())
        {
            var answer = Games.SignIn(interactive);
            yield return Patience.For(answer);
            if (!IsLogged())
                Tracking.Log($"GPGS init failed with error {answer.Reason()}");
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

    static IEnumerator<object?> AskForCode(bool fresh, Action<string> onGetToken)
    {
        var code = Games.GetServerCode(fresh);
        yield return Patience.For(code);
        onGetToken(code.IsCompletedSuccessfully ? code.Result : "");
    }
}
