namespace Kettlorum.Game.Accounts;

/// <summary>Finds out once whether the services outside can be used on this machine. Everything that calls them waits for that.</summary>
public sealed class CloudServicesResolver : OnePerGame<CloudServicesResolver>
{
    event Action<bool>? onReady;
    bool flag_ready = true;

    /// <summary>It is known whether the services can be used, one way or the other.</summary>
    public bool IsReady { get; private set; }
    public bool Success { get; private set; }

    /// <summary>They can be used. From "we gucci".</summary>
    public bool IsGuchi => IsReady && Success;

    /// <summary>Calls back once, at once when it is known already.</summary>
    public void ListenForResolve(Action<bool> onReady)
    {
        if (IsReady)
            onReady(Success);
        else
            this.onReady += onReady;
    }

    protected override void FirstCreated() => Run(InitServices());

    protected override void Step()
    {
        if (!flag_ready || !IsReady)
            return;
        flag_ready = false;
        onReady.TellEach(Success);
    }

    IEnumerator<object?> InitServices()
    {
        var check = OutsideWorld.Now.Server.CheckDependencies();
        yield return Patience.For(check);
        Success = check is { IsCompletedSuccessfully: true, Result: true };
        IsReady = true;
    }
}
