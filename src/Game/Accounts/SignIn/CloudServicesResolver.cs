namespace Kettlorum.Game.Accounts;

/// <summary>
/// Finds out whether the online services can be used on this machine. This is done once, and everything that needs the
/// services waits for the result.
/// </summary>
public sealed class CloudServicesResolver : OnePerGame<CloudServicesResolver>
{
    event Action<bool>? onReady;
    bool flag_ready = true;

    /// <summary>True once it's known whether the services can be used, even if they can't.</summary>
    public bool IsReady { get; private set; }
    public bool Success { get; private set; }

    /// <summary>
    /// True if the services can be used. The name comes from the slang phrase "we gucci" (we're fine).
    /// </summary>
    public bool IsGuchi => IsReady && Success;

    /// <summary>Calls back once, immediately if the result is already known.</summary>
    public void ListenForResolve(Action<bool> onReady)
    {
        if (IsReady)
            onReady(Success);
        else
            this.onReady += onReady;
    }

    protected override void InstanceCreated() => StartRoutine(InitServices());

    protected override void Step()
    {
        if (!flag_ready || !IsReady)
            return;
        flag_ready = false;
        onReady.Raise(Success);
    }

    IEnumerator<object?> InitServices()
    {
        var check = ExternalServices.Current.Server.CheckDependencies();
        yield return ServiceTimeout.WaitFor(check);
        Success = check is { IsCompletedSuccessfully: true, Result: true };
        IsReady = true;
    }
}
