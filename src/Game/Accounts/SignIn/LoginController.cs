namespace Kettlorum.Game.Accounts;

/// <summary>
/// The methods by which the rest of the game signs in: first to the platform ("login"), then to our server ("auth").
/// </summary>
public static class LoginController
{
    const AuthModule.ModId Platform = AuthModule.ModId.GamesService;

    /// <summary>Signs in at the start of the game, without asking the player.</summary>
    public static void FirstLogin(Action<OperationStatus> onLogin) =>
        LoginManager.instance.Login(Platform, new(force_login: false), onLogin);

    /// <summary>Signs in because the player has asked for it.</summary>
    public static void ManualLogin(Action<OperationStatus> onLogin) =>
        LoginManager.instance.Login(Platform, new(force_login: true), onLogin);

    public static void FirstAuth(Action<bool, string> onAuth) =>
        AuthManager.instance.Auth(Platform, forcedLogin: false, onAuth);

    public static void ManualAuth(Action<bool, string> onAuth) => ChooseAuth(Platform, onAuth);

    public static void ChooseAuth(AuthModule.ModId modId, Action<bool, string> onAuth) =>
        AuthManager.instance.Auth(modId, forcedLogin: true, onAuth);

    /// <summary>
    /// Returns true if the player is signed in to both services and a cloud copy has been read. From then on, their
    /// progress is safe.
    /// </summary>
    public static bool IsLogged()
    {
        var isAuth = AuthManager.IsLogged();
        var isLogged = LoginManager.instance.IsLogged(Platform);
        var isDataSync = SaveManager.instance.isDataSynced;
        MyLogger.Log($"IsLogged, isAuth={isAuth}, isLogged={isLogged}, isDataSync={isDataSync}");
        return isAuth && isLogged && isDataSync;
    }
}
