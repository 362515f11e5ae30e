/*
 * Tests signing in, which takes two steps: the games service identifies the player, and then the
 * server accepts a token for him. The constructor builds the managers before each test, because
 * xUnit creates a new instance every time. Tests change how Games and Server respond, or replace
 * the server, and use WaitForResult to turn the callback into a success flag and an error code.
 */
namespace Kettlorum.Tests.Accounts;

public class SignInTests : Stage
{
    const AuthModule.ModId GamesService = AuthModule.ModId.GamesService;

    static LocalGames Games => (LocalGames)ExternalServices.Current.Games;
    static LocalServer Server => (LocalServer)ExternalServices.Current.Server;
    static AuthManager Auth => AuthManager.instance;

    public SignInTests()
    {
        Managers.Build();
        Frame();
    }

    [Fact]
    public void Platform_knows_the_player_before_the_server_does()
    {
        OperationStatus? login = null;
        LoginController.FirstLogin(status => login = status);
        Assert.True(login!.Success);
        // After the first login the player's id is known, but he isn't signed in to the server
        // yet.
        Assert.Equal(("player", false), (Auth.authUser.UserId, AuthManager.IsLogged()));
        Assert.Equal((true, ""), WaitForResult(LoginController.FirstAuth));
        Assert.True(AuthManager.IsLogged());
        Assert.False(LoginController.IsLogged()); // The cloud copy hasn't been read yet.
        StartUp.Load();
        Assert.True(LoginController.IsLogged());

        Server.SignOut();
        // Signing out of the server must not prevent an automatic sign-in afterwards.
        Assert.Equal((true, ""), WaitForResult(callback => Auth.AuthAuto(forcedLogin: false, callback)));
    }

    /// <summary>
    /// The first two cases fail at the games service and the last two at the server. The error code
    /// depends on which of them fails, not on whether it refuses or stays silent.
    /// </summary>
    [Theory]
    [
        InlineData(SimulatedResponse.Refuses, SimulatedResponse.Answers, "Unauthenticated"),
        InlineData(SimulatedResponse.NeverAnswers, SimulatedResponse.Answers, "Unauthenticated")
    ]
    [
        InlineData(SimulatedResponse.Answers, SimulatedResponse.Refuses, "InternalError"),
        InlineData(SimulatedResponse.Answers, SimulatedResponse.NeverAnswers, "InternalError")
    ]
    public void Failed_sign_in_reports_its_error_code(SimulatedResponse games, SimulatedResponse server, string error)
    {
        Games.ResponseMode = games;
        Server.ResponseMode = server;
        Assert.Equal((false, error), WaitForResult(LoginController.ManualAuth));
        Assert.False(AuthManager.IsLogged());
    }

    [Fact]
    public void Sign_in_fails_without_a_provider_or_cloud_services()
    {
        Assert.Equal(
            (false, "ModNotFound"),
            WaitForResult(callback => LoginController.ChooseAuth(AuthModule.ModId.Social, callback))
        );
        // Nobody has signed in yet in this test, so there is no earlier sign-in to repeat.
        Assert.Equal((false, "AutoNotFound"), WaitForResult(callback => Auth.AuthAuto(forcedLogin: false, callback)));
        OperationStatus? login = null;
        LoginManager.instance.Login(AuthModule.ModId.GameCenter, new(force_login: true), status => login = status);
        Assert.Equal(OperationStatus.ECode.ModNotFound, login!.errorCode);

        // Starts again with new managers, so that they check their dependencies against a server
        // that refuses.
        Loop.Reset();
        Server.ResponseMode = SimulatedResponse.Refuses;
        Managers.Build();
        var results = new List<bool>();
        CloudServicesResolver.instance.ListenForResolve(results.Add);
        Frame();
        Assert.Equal((false, "DependenciesNotResolved"), WaitForResult(LoginController.FirstAuth));
        // This listener comes after the outcome is known and must be told immediately, since no
        // frame runs before the assertion. The earlier listener must not be called again.
        CloudServicesResolver.instance.ListenForResolve(results.Add);
        Assert.Equal([false, false], results);
    }

    [Fact]
    public void Refused_sign_in_token_is_renewed_once()
    {
        // The first token, "player:0", is refused, so the sign-in succeeds only if a new one is
        // requested and sent.
        var server = new SingleTokenServer(acceptedToken: "player:1");
        ExternalServices.Current.Server = server;
        Assert.Equal((true, ""), WaitForResult(LoginController.FirstAuth));
        Assert.Equal(["player:0", "player:1"], server.Tokens);
    }

    [Fact]
    public void Second_sign_in_request_replaces_the_first()
    {
        // Still unanswered when the next request arrives. Its callback must never run, or two
        // screens could react to one sign-in.
        Auth.Auth(GamesService, forcedLogin: false, (_, _) => Assert.Fail("He is not asking any more."));
        Assert.Equal((true, ""), WaitForResult(LoginController.FirstAuth));
    }

    /// <summary>The album and the trophies show this name.</summary>
    [Fact]
    public void Player_without_a_name_gets_a_default_name_in_the_current_language()
    {
        Assert.Equal((true, ""), WaitForResult(LoginController.FirstAuth));
        // Select is lazy: the language changes while Assert.Equal goes through the names, just
        // before each one is read. The same user must therefore give a different name without
        // signing in again.
        var names = new[] { SystemLanguage.English, SystemLanguage.German }.Select(static language =>
        {
            LocalizationManager.instance.SetSystemLanguage(language);
            return Auth.authUser.DisplayName;
        });
        Assert.Equal(["New cook", "Neu am Herd"], names);
    }

    /// <summary>
    /// Runs the game until the callback has stored a result. The nullable tuple tells "no answer
    /// yet" from a failure, and a callback that runs immediately works too.
    /// </summary>
    static (bool, string) WaitForResult(Action<Action<bool, string>> signIn)
    {
        (bool, string)? result = null;
        signIn((success, error) => result = (success, error));
        StartUp.WaitFor(() => result is not null);
        return result!.Value;
    }

    /// <summary>A server that accepts only one token.</summary>
    sealed class SingleTokenServer(string acceptedToken) : IServer
    {
        internal readonly List<string> Tokens = [];

        public Account? User { get; private set; }

        public Task<bool> CheckDependencies() => Task.FromResult(true);

        public Task RefreshUser() => Task.CompletedTask;

        public Credential GetCredential(AuthModule.ModId provider, string token) => new(provider, token);

        /// <summary>
        /// The members that throw are not needed for signing in with a token, so an unexpected call
        /// shows up as an error.
        /// </summary>
        public Task<Account> SignIn(string address, string password) => throw new NotSupportedException();

        public Task<Account> CreateUser(string address, string password) => throw new NotSupportedException();

        public Task<Account> SetDisplayName(string name) => throw new NotSupportedException();

        public Task DeleteUser() => throw new NotSupportedException();

        public void SignOut() => User = null;

        public Task<object?> Call(string function, IReadOnlyDictionary<string, object> data, string report) =>
            Task.FromResult<object?>(null);

        public Task<Account> SignIn(Credential credential)
        {
            // Recorded before the token is judged, so that refused tokens appear in the list as
            // well.
            Tokens.Add(credential.Token);
            // A refusal is returned as a failed task rather than thrown here, as a real
            // asynchronous call would report it, and User stays unchanged.
            return credential.Token == acceptedToken
                ? Task.FromResult(User = new("player", "Player"))
                : Task.FromException<Account>(new UnauthorizedAccessException());
        }
    }
}
