namespace Kettlorum.Game.Accounts;

/// <summary>
/// Start here. An account has two halves: the platform's games service knows who plays and keeps one saved game
/// (<see cref="LoginManager"/>, <see cref="GPG_CloudSaveSystem"/>), our server knows the same player as its user and keeps another copy
/// (<see cref="AuthManager"/>, <see cref="CloudManager"/>). <see cref="GPGFI_CloudSaveSystem"/> decides between the two.
/// <para>Here is what all that talks to. By default it is this very machine; another service takes its place by one line.</para>
/// </summary>
/// <param name="storage">What the stand-ins keep, apart from the game's own preferences: starting over here leaves it alone.</param>
public sealed class OutsideWorld(Preferences storage)
{
    static readonly PerGame<OutsideWorld> now = new(static () => new(new Preferences(store: null)));

    /// <summary>The one that the host has brought; until then, one that keeps all in memory.</summary>
    public static OutsideWorld Now
    {
        get => now.Value;
        set => now.Value = value;
    }

    public IGamesService Games { get; set; } = new LocalGames(storage);
    public IServer Server { get; set; } = new LocalServer(storage);
    public IAnalytics Analytics { get; set; } = new AnalyticsLog();
    public ISocialEvents Social { get; set; } = new AnalyticsLog();
    public INetwork Network { get; set; } = new LocalNetwork();

    /// <summary>Null where the store brings no packages along with the game.</summary>
    public IPackageSource? StorePackages { get; set; }

    /// <summary>Where packages lie: in memory, until the host brings a shelf that lasts.</summary>
    public PackageShelf Shelf { get; set; } = new MemoryShelf();
    public IStore Store { get; set; } = new PracticeStore(storage);
    public IAdvertService Adverts { get; set; } = new HouseAdverts();
    public ICrashReports Reports { get; set; } = new CrashLog();
    public ICalls Calls { get; set; } = new CallsLog();
    public IBrowser Browser { get; set; } = new SystemBrowser();

    /// <summary>Null where nobody tunes the game from afar.</summary>
    public IRemoteValues? Remote { get; set; }
}

/// <summary>Somebody as a service knows him.</summary>
public record Account(string Id, string DisplayName)
{
    public virtual string DisplayName { get; init; } = DisplayName;

    /// <summary>The address of who signs in by e-mail.</summary>
    public string Address { get; init; } = "";
}

/// <summary>The platform's service for games: who plays, and one saved game.</summary>
public interface IGamesService
{
    /// <summary>Null until signed in.</summary>
    Account? Player { get; }

    /// <param name="interactive">The service may ask the player. Otherwise it signs in whom it knows, or nobody.</param>
    Task SignIn(bool interactive);

    /// <summary>A code by which our server recognises the player, once.</summary>
    /// <param name="fresh">Not the one from last time.</param>
    Task<string> GetServerCode(bool fresh);

    /// <summary>Empty when there is none yet.</summary>
    Task<string> ReadSavedGame(string name);

    Task WriteSavedGame(string name, string text);

    /// <param name="award">Which of its awards.</param>
    /// <param name="percent">How far the player has come.</param>
    void ReportAward(string award, float percent);

    /// <summary>Reports a score. The list keeps the player's best.</summary>
    void ReportScore(string leaderboard, long score);

    /// <summary>Opens the platform's own window of awards, over the game.</summary>
    void ShowAwards();
    void ShowLeaderboard(string leaderboard);
}

/// <summary>Our server: its users, and functions by name that it runs for them.</summary>
public interface IServer
{
    /// <summary>Whether this machine has all that is needed to reach it.</summary>
    Task<bool> CheckDependencies();

    /// <summary>Null until signed in.</summary>
    Account? User { get; }

    /// <summary>Makes sure that the server still knows the user.</summary>
    Task RefreshUser();

    /// <summary>What proves to the server who somebody is. Throws when the token is none.</summary>
    Credential GetCredential(AuthModule.ModId provider, string token);

    Task<Account> SignIn(Credential credential);

    /// <summary>By e-mail, without anybody who vouches for the player. Fails when the two do not fit.</summary>
    Task<Account> SignIn(string address, string password);

    /// <summary>Fails when somebody has the address already. The new user is signed in.</summary>
    Task<Account> CreateUser(string address, string password);
    Task<Account> SetDisplayName(string name);

    /// <summary>The user who is signed in goes, and his cloud copy with him.</summary>
    Task DeleteUser();

    void SignOut();

    /// <summary>Texts, numbers and flags by name go in. Out comes such a map, a list of them, a number or nothing.</summary>
    /// <param name="report">By which the server knows what it is told a second time, and does nothing. Empty for a question.</param>
    /// <exception cref="InvalidDataException">It refuses, and would do so again. Whatever else goes wrong, it may not have heard.</exception>
    Task<object?> Call(string function, IReadOnlyDictionary<string, object> data, string report = "");
}

/// <summary>A proof from one of the services that a player can sign in with.</summary>
public sealed record Credential(AuthModule.ModId Provider, string Token);

/// <summary>Something on its way to this machine.</summary>
/// <param name="Contents">As much of it as has come can be read.</param>
/// <param name="Bytes">Of all of it.</param>
public sealed record Parcel(Stream Contents, long Bytes) : IDisposable
{
    public void Dispose() => Contents.Dispose();
}

/// <summary>Hands out packages.</summary>
public interface IPackageSource
{
    /// <summary>What is not there fails with a <see cref="FileNotFoundException"/>.</summary>
    Task<Parcel> Fetch(string address);
}

/// <summary>The way to all of them.</summary>
public interface INetwork : IPackageSource
{
    bool IsReachable { get; }

    /// <summary>Asks an address for nothing but an answer.</summary>
    Task<bool> Probe(string address);
}
