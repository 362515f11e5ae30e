namespace Kettlorum.Game.Online;

/// <summary>
/// Start here. What players share lies on our server: duels (<see cref="VS_SaveSystem"/>), the records of the fame road
/// (<see cref="RTF_SaveSystem"/>), the foodtruck's race (<see cref="FTR_SaveSystem"/>) and invitations (<see cref="Invite_SaveSystem"/>). Each asks
/// it by functions with a name, and calls back when the answer has come. What answers on this machine is the <see cref="Town"/>.
/// </summary>
/// <remarks>Each question has room for one who waits. Who asks the same again takes his place, and gets whichever answer comes first.</remarks>
public abstract class ServerClient<T> : OnePerGame<T>
    where T : ServerClient<T>
{
    /// <summary>What must be so before the server is asked. All wait until it is known whether it can be reached at all.</summary>
    protected enum Gate
    {
        Open,

        /// <summary>The player is signed in.</summary>
        SignedIn,

        /// <summary>The player is signed in, or can be signed in again without troubling him.</summary>
        SignsIn,
    }

    /// <summary>Calls a function of the server. Just one of the two who want to know is told.</summary>
    /// <param name="read">Makes of the answer what is wanted, or throws.</param>
    /// <param name="whenFailed">Told why.</param>
    /// <param name="report">See <see cref="IServer.Call"/>.</param>
    /// <param name="whenHeard">Told before them if the server has heard of it, whatever it says.</param>
    protected void Ask<R>(
        Gate gate,
        string function,
        Dictionary<string, object> request,
        Func<object?, R> read,
        Action<R>? whenAnswered = null,
        Action<OperationStatus.ECode>? whenFailed = null,
        string report = "",
        Action? whenHeard = null
    ) => Run(Call(gate, function, request, read, whenAnswered, whenFailed, report, whenHeard));

    static IEnumerator<object?> Call<R>(
        Gate gate,
        string function,
        Dictionary<string, object> request,
        Func<object?, R> read,
        Action<R>? whenAnswered,
        Action<OperationStatus.ECode>? whenFailed,
        string report,
        Action? whenHeard
    )
    {
        var status = OperationStatus.Fine;
        yield return Pass(gate, status);
        R? answer = default;
        if (status.Success)
        {
            var reply = OutsideWorld.Now.Server.Call(function, request, report);
            yield return Patience.For(reply);
            if (reply.IsHeard())
                whenHeard?.Invoke();
            answer = reply.Understand(status, read);
        }
        if (status.Success)
            whenAnswered?.Invoke(answer!);
        else
            whenFailed?.Invoke(status.errorCode);
    }

    static IEnumerator<object?> Pass(Gate gate, OperationStatus status)
    {
        if (gate == Gate.SignsIn)
        {
            yield return AuthManager.instance.ICheckAuth(status, new(force_login: false));
            yield break;
        }
        var services = CloudServicesResolver.instance;
        while (!services.IsReady)
            yield return null;
        if (!services.Success)
            status.SetStatus(false, OperationStatus.ECode.DependenciesNotResolved);
        else if (gate == Gate.SignedIn && !AuthManager.IsLogged())
            status.SetStatus(false, OperationStatus.ECode.Unauthenticated);
    }

    /// <summary>Reads an answer that only says whether it was done.</summary>
    protected static bool Confirmed(object? answer) => Reply.Of(answer).Success;

    /// <summary>Who waits for an answer. He has to wait no longer.</summary>
    protected static D? Next<D>(ref D? waiting)
        where D : Delegate
    {
        var told = waiting;
        waiting = null;
        return told;
    }
}
