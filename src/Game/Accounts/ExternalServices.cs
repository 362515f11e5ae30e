namespace Kettlorum.Game.Accounts;

/// <summary>
/// Start here: the services outside the game. A player has two accounts. The platform's games service identifies the
/// player and stores one saved game (<see cref="LoginManager"/>, <see cref="GPG_CloudSaveSystem"/>). Our server knows
/// the same player as one of its users and stores a second copy (<see cref="AuthManager"/>,
/// <see cref="CloudManager"/>). <see cref="GPGFI_CloudSaveSystem"/> chooses between the two copies.
/// <para>By default, every service is a stand-in on this machine. To use a real one, assign it to the property.</para>
/// </summary>
/// <param name="storage">
/// Where the stand-ins save their data. It's separate from the game's own preferences, so resetting the player's
/// progress doesn't affect it.
/// </param>
public sealed class ExternalServices(Preferences storage)
{
    static readonly PerGame<ExternalServices> current = new(static () => new(new Preferences(store: null)));

    /// <summary>
    /// The services in use. Until the host application assigns its own, they keep everything in memory.
    /// </summary>
    public static ExternalServices Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    public IGamesService Games { get; set; } = new LocalGames(storage);
    public IServer Server { get; set; } = new LocalServer(storage);
    public IAnalytics Analytics { get; set; } = new AnalyticsLog();
    public ISocialEvents Social { get; set; } = new AnalyticsLog();
    public INetwork Network { get; set; } = new LocalNetwork();

    /// <summary>The packages that the platform's store delivers with the game, or null if it delivers none.</summary>
    public IPackageSource? StorePackages { get; set; }

    /// <summary>
    /// Where downloaded packages are kept: in memory, unless the host application assigns permanent storage.
    /// </summary>
    public PackageStorage Packages { get; set; } = new MemoryPackageStorage();
    public IStore Store { get; set; } = new PracticeStore(storage);
    public IAdvertService Adverts { get; set; } = new HouseAdverts();
    public ICrashReports Reports { get; set; } = new CrashLog();
    public INotifications Notifications { get; set; } = new NotificationLog();
    public IBrowser Browser { get; set; } = new SystemBrowser();

    /// <summary>The source of remote configuration, or null if there is none.</summary>
    public IRemoteValues? Remote { get; set; }
}

/// <summary>A player's account with one of the services.</summary>
public record Account(string Id, string DisplayName)
{
    public virtual string DisplayName { get; init; } = DisplayName;

    /// <summary>The e-mail address of a user who signs in with one; otherwise empty.</summary>
    public string Address { get; init; } = "";
}

/// <summary>
/// The platform's games service. It identifies the player, and stores one saved game, achievements and scores.
/// </summary>
public interface IGamesService
{
    /// <summary>Null until the player has signed in.</summary>
    Account? Player { get; }

    /// <param name="interactive">
    /// If true, the service may ask the player to sign in. Otherwise it only signs in a player whom it already knows.
    /// </param>
    Task SignIn(bool interactive);

    /// <summary>Returns a code that identifies the player to our server. Each code works only once.</summary>
    /// <param name="fresh">If true, requests a new code instead of the previous one.</param>
    Task<string> GetServerCode(bool fresh);

    /// <summary>Returns an empty string if there is no saved game yet.</summary>
    Task<string> ReadSavedGame(string name);

    Task WriteSavedGame(string name, string text);

    /// <param name="award">The id of the achievement.</param>
    /// <param name="percent">The player's progress towards it, from 0 to 100.</param>
    void ReportAward(string award, float percent);

    /// <summary>Reports a score. The leaderboard keeps the player's best.</summary>
    void ReportScore(string leaderboard, long score);

    /// <summary>Opens the platform's own achievements window over the game.</summary>
    void ShowAwards();
    void ShowLeaderboard(string leaderboard);
}

/// <summary>Our server. It manages users, and runs functions for them, which are called by name.</summary>
public interface IServer
{
    /// <summary>Returns true if this machine has everything that's needed to use the server.</summary>
    Task<bool> CheckDependencies();

    /// <summary>Null until the player has signed in.</summary>
    Account? User { get; }

    /// <summary>Checks that the server still recognises the signed-in user.</summary>
    Task RefreshUser();

    /// <summary>
    /// Creates the credential that proves the player's identity to the server. Throws if the token is invalid.
    /// </summary>
    Credential GetCredential(AuthModule.ModId provider, string token);

    Task<Account> SignIn(Credential credential);

    /// <summary>
    /// Signs in by e-mail, without another provider. Fails if the address and the password don't match.
    /// </summary>
    Task<Account> SignIn(string address, string password);

    /// <summary>Creates a user and signs them in. Fails if the address is already in use.</summary>
    Task<Account> CreateUser(string address, string password);
    Task<Account> SetDisplayName(string name);

    /// <summary>Deletes the signed-in user, including their cloud copy.</summary>
    Task DeleteUser();

    void SignOut();

    /// <summary>
    /// Calls a function. Its parameters are strings, numbers and flags by name. The result is a map of the same kind, a
    /// list of such maps, a number or null.
    /// </summary>
    /// <param name="report">
    /// The unique id of a report, by which the server recognises and ignores one that was sent twice. Empty for a
    /// query.
    /// </param>
    /// <exception cref="InvalidDataException">
    /// The server rejected the request, and would reject it again. After any other exception, the request may not have
    /// arrived.
    /// </exception>
    Task<object?> Call(string function, IReadOnlyDictionary<string, object> data, string report = "");
}

/// <summary>Proof of the player's identity, issued by one of the providers that they can sign in with.</summary>
public sealed record Credential(AuthModule.ModId Provider, string Token);

/// <summary>A running download.</summary>
/// <param name="Contents">The downloaded data. It can be read while the download is still running.</param>
/// <param name="Bytes">The size of the whole download.</param>
public sealed record PackageDownload(Stream Contents, long Bytes) : IDisposable
{
    public void Dispose() => Contents.Dispose();
}

/// <summary>A source of downloadable packages.</summary>
public interface IPackageSource
{
    /// <summary>
    /// Starts a download. Fails with a <see cref="FileNotFoundException"/> if there's no such package.
    /// </summary>
    Task<PackageDownload> Fetch(string address);
}

/// <summary>The internet connection, through which the other services are reached.</summary>
public interface INetwork : IPackageSource
{
    bool IsReachable { get; }

    /// <summary>Returns true if the address responds. The content of the response is ignored.</summary>
    Task<bool> Probe(string address);
}
