namespace Kettlorum.Game.Accounts;

/// <summary>Reads and writes the signed-in user's document by calling two functions of our server.</summary>
public sealed class CloudModuleFunctions : CloudModule
{
    /// <summary>The server's number for this edition of the game.</summary>
    const int Platform = 1;

    /// <summary>
    /// The documents that were read, by user id. When another user signs in, their document has to be read before it
    /// can be overwritten, because it may have more progress.
    /// </summary>
    readonly Dictionary<string, string> copies = [];

    /// <summary>
    /// The id of the user whom the game signs in automatically. That happens at the start of each session, and when the
    /// player has signed out of another account. Null until this user's copy has been read.
    /// </summary>
    string? defaultUserId;

    static IServer Server => ExternalServices.Current.Server;

    public override string Data =>
        (Server.User?.Id ?? defaultUserId) is { } user ? copies.GetValueOrDefault(user, "") : "";

    public override ModId GetModId() => ModId.Functions;

    public override void LoadFromCloud(Action<bool, string, OperationStatus> report) => StartRoutine(Load(report));

    public override void SaveToCloud(string data, float progress, Action<bool, OperationStatus>? report) =>
        Send(data, progress, report, OperationStatus.ECode.CantSaveWithouthLoadingFirst);

    /// <summary>
    /// If the player is signed in to another account, also resets the copy of the user whom the game signs in
    /// automatically. Otherwise, the old progress would return in the next session.
    /// </summary>
    public override void ResetToCloud(string data, float progress, Action<bool, OperationStatus>? report)
    {
        const OperationStatus.ECode NotLoadedError = OperationStatus.ECode.CantResetWithouthLoadingFirst;
        Send(
            data,
            progress,
            (success, status) =>
            {
                if (!success || defaultUserId is null || Server.User?.Id == defaultUserId)
                {
                    report?.Invoke(success, status);
                    return;
                }
                AuthManager.instance.SignOut();
                Send(data, progress, report, NotLoadedError);
            },
            NotLoadedError
        );
    }

    void Send(string data, float progress, Action<bool, OperationStatus>? report, OperationStatus.ECode notLoadedError)
    {
        if (is_loaded)
            StartRoutine(Save(data, progress, report, notLoadedError));
        else
            report?.Invoke(false, OperationStatus.Failed(notLoadedError));
    }

    IEnumerator<object?> Load(Action<bool, string, OperationStatus> report)
    {
        var status = OperationStatus.Succeeded;
        yield return SignIn(status);
        var user = Server.User;
        var copy = "";
        if (status.Success)
        {
            var reply = Server.Call("loadData", new Dictionary<string, object> { ["platform"] = Platform });
            yield return ServiceTimeout.WaitFor(reply);
            reply.ReadAnswer(
                status,
                answer => copy = StringCompressor.DecompressString(Reply.Of(answer).Text("datax"))
            );
        }
        if (status.Success && user is not null)
        {
            is_loaded = true;
            copies[user.Id] = copy;
            if (user.Address.Length == 0)
                defaultUserId = user.Id;
        }
        report(status.Success, copy, status);
    }

    IEnumerator<object?> Save(
        string data,
        float progress,
        Action<bool, OperationStatus>? report,
        OperationStatus.ECode notLoadedError
    )
    {
        var status = OperationStatus.Succeeded;
        yield return SignIn(status);
        if (status.Success && !copies.ContainsKey(Server.User?.Id ?? ""))
            status.SetStatus(false, notLoadedError);
        if (status.Success)
        {
            var reply = Server.Call(
                "saveData",
                new Dictionary<string, object>
                {
                    ["datax"] = StringCompressor.CompressString(data),
                    ["progress"] = progress,
                    ["platform"] = Platform,
                }
            );
            yield return ServiceTimeout.WaitFor(reply);
            reply.ReadAnswer(
                status,
                static answer =>
                    Reply.Of(answer).Success ? true : throw new InvalidDataException("The server didn't save the game.")
            );
        }
        report?.Invoke(status.Success, status);
    }

    static IEnumerator<object?> SignIn(OperationStatus status)
    {
        yield return AuthManager.instance.ICheckAuth(status, new(force_login: false));
        if (!status.Success && status.errorCode != OperationStatus.ECode.DependenciesNotResolved)
            status.SetStatus(false, OperationStatus.ECode.Unauthenticated);
    }
}
