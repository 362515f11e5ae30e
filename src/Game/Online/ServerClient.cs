namespace Kettlorum.Game.Online;

/// <summary>
/// Start here. The server stores everything that players share: duels (<see cref="VS_SaveSystem"/>), the records of the
/// fame road (<see cref="RTF_SaveSystem"/>), the food truck race (<see cref="FTR_SaveSystem"/>) and invitations (<see
/// cref="Invite_SaveSystem"/>). These classes call the server's functions by name, and get the answers in callbacks. In
/// this game, the server is the <see cref="LocalServerFunctions"/>, which runs in the same process.
/// </summary>
/// <remarks>
/// Each kind of request has only one callback. If a request is repeated, the new callback replaces the old one and gets
/// whichever answer comes first.
/// </remarks>
public abstract class ServerClient<T> : OnePerGame<T>
    where T : ServerClient<T>
{
    /// <summary>
    /// What is required for a request. No request is sent before it's known whether the server can be reached.
    /// </summary>
    protected enum Access
    {
        Open,

        /// <summary>The player must be signed in.</summary>
        SignedIn,

        /// <summary>
        /// The player must be signed in, or it must be possible to sign them in again without asking them.
        /// </summary>
        CanSignInSilently,
    }

    /// <summary>
    /// Calls a function of the server. Afterwards, either <paramref name="whenAnswered"/> or <paramref
    /// name="whenFailed"/> is called.
    /// </summary>
    /// <param name="read">Converts the answer, or throws if it is invalid.</param>
    /// <param name="whenFailed">Called with the reason for the failure.</param>
    /// <param name="report">See <see cref="IServer.Call"/>.</param>
    /// <param name="whenReceived">
    /// Called before the other two callbacks if the server has received the request, even if it refused it.
    /// </param>
    protected void SendRequest<R>(
        Access access,
        string function,
        Dictionary<string, object> request,
        Func<object?, R> read,
        Action<R>? whenAnswered = null,
        Action<OperationStatus.ECode>? whenFailed = null,
        string report = "",
        Action? whenReceived = null
    ) => StartRoutine(Call(access, function, request, read, whenAnswered, whenFailed, report, whenReceived));

    static IEnumerator<object?> Call<R>(
        Access access,
        string function,
        Dictionary<string, object> request,
        Func<object?, R> read,
        Action<R>? whenAnswered,
        Action<OperationStatus.ECode>? whenFailed,
        string report,
        Action? whenReceived
    )
    {
        var status = OperationStatus.Succeeded;
        yield return CheckAccess(access, status);
        R? answer = default;
        if (status.Success)
        {
            var reply = ExternalServices.Current.Server.Call(function, request, report);
            yield return ServiceTimeout.WaitFor(reply);
            if (reply.HasArrived())
                whenReceived?.Invoke();
            answer = reply.ReadAnswer(status, read);
        }
        if (status.Success)
            whenAnswered?.Invoke(answer!);
        else
            whenFailed?.Invoke(status.errorCode);
    }

    static IEnumerator<object?> CheckAccess(Access access, OperationStatus status)
    {
        if (access == Access.CanSignInSilently)
        {
            yield return AuthManager.instance.ICheckAuth(status, new(force_login: false));
            yield break;
        }
        var services = CloudServicesResolver.instance;
        while (!services.IsReady)
            yield return null;
        if (!services.Success)
            status.SetStatus(false, OperationStatus.ECode.DependenciesNotResolved);
        else if (access == Access.SignedIn && !AuthManager.IsLogged())
            status.SetStatus(false, OperationStatus.ECode.Unauthenticated);
    }

    /// <summary>Reads an answer that only says whether the request succeeded.</summary>
    protected static bool Confirmed(object? answer) => Reply.Of(answer).Success;

    /// <summary>Returns a waiting callback, and clears it so that it's called only once.</summary>
    protected static D? Next<D>(ref D? pending)
        where D : Delegate
    {
        var callback = pending;
        pending = null;
        return callback;
    }
}
