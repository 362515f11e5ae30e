namespace Kettlorum.Game.Online;

/// <summary>
/// A function of the server, which gets the client's data and returns the answer. The user is null if nobody is signed
/// in.
/// </summary>
public delegate object? ServerFunction(Account? user, IReadOnlyDictionary<string, object> data);

/// <summary>
/// A server that runs in the game's own process, but has its own storage. The game treats it like any other server.
/// </summary>
public sealed class LocalServer : LocalService, IServer
{
    readonly Preferences storage;
    readonly MailAccounts accounts;

    public LocalServer(Preferences storage)
    {
        this.storage = storage;
        accounts = new(storage);
        Functions = new(new LocalServerFunctions(storage).Functions)
        {
            ["loadData"] = (user, _) => new Dictionary<string, object?> { ["datax"] = storage.Text(Key(user)) },
            ["saveData"] = (user, data) =>
                new Dictionary<string, object?> { ["success"] = SaveText(storage, Key(user), (string)data["datax"]) },
        };
    }

    public Dictionary<string, ServerFunction> Functions { get; }

    public Account? User { get; private set; }

    public Task<bool> CheckDependencies() => Answer(static () => true);

    public Task RefreshUser() => Answer(() => User);

    public Credential GetCredential(AuthModule.ModId provider, string token) => new(provider, token);

    /// <summary>Expects a token of the local games service, which starts with the player's ID.</summary>
    public Task<Account> SignIn(Credential credential) =>
        Answer(() => User = new NewCook(credential.Token.Split(':')[0]));

    public Task<Account> SignIn(string address, string password) =>
        Answer(() => User = accounts.Open(address, password));

    public Task<Account> CreateUser(string address, string password) =>
        Answer(() => User = accounts.Add(address, password));

    public Task<Account> SetDisplayName(string name) => Answer(() => User = accounts.Rename(User!, name));

    public Task DeleteUser() =>
        Answer(() =>
        {
            SaveText(storage, Key(User), "");
            accounts.Remove(User!.Id);
            return User = null;
        });

    public void SignOut() => User = null;

    public Task<object?> Call(string function, IReadOnlyDictionary<string, object> data, string report = "") =>
        Answer(() =>
        {
            var received = storage.Text("reports");
            if (report.Length > 0 && HasReceived(report))
                return null;
            try
            {
                return ToNetworkTypes(Functions[function](User, data));
            }
            catch (Exception exception) when (exception is not InvalidDataException)
            {
                // Removes the ID of this report, because the report has to be sent again. The disk may have been full,
                // for example.
                storage.Set("reports", received);
                throw;
            }
        });

    /// <summary>
    /// Returns true if the server has already received this report. Otherwise its ID is noted, and saved together with
    /// what the function writes.
    /// </summary>
    bool HasReceived(string report)
    {
        const int MaxIds = 50;
        var received = storage.Text("reports").Split(' ');
        if (received.Contains(report))
            return true;
        storage.Set("reports", string.Join(' ', received.Append(report).TakeLast(MaxIds)));
        return false;
    }

    /// <summary>
    /// Converts an answer to the types that would arrive over a network: int becomes long, and float becomes double.
    /// </summary>
    static object? ToNetworkTypes(object? answer) =>
        answer switch
        {
            int whole => (long)whole,
            float real => (double)real,
            IReadOnlyDictionary<string, object?> fields => fields.ToDictionary(
                static field => field.Key,
                static field => ToNetworkTypes(field.Value)
            ),
            string or null => answer,
            IEnumerable<object?> list => list.Select(ToNetworkTypes).ToList(),
            _ => answer,
        };

    static string Key(Account? user) =>
        $"document_{(user ?? throw new UnauthorizedAccessException("The player isn't signed in.")).Id}";
}
