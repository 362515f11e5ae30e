namespace Kettlorum.Game.Accounts;

/// <summary>
/// Checks whether the online services can be reached. It does so whenever a caller asks and, if enabled, also at
/// regular intervals, either in every scene or only in some.
/// </summary>
public sealed partial class ConnectionManager : OnePerGame<ConnectionManager>
{
    bool isConnected = true;
    bool isCheckingConnection;
    Routine? manulCheckConnectionCorrutine;
    string current_scene = "";

    /// <summary>If true, checks at regular intervals from the start, in every scene.</summary>
    public bool autoCheckConnection;

    /// <summary>
    /// If true, checks at regular intervals, but only in the scenes listed in <see cref="ScenesEvaluate"/>.
    /// </summary>
    public bool manualCheckConnection;
    public IReadOnlyList<string> ScenesEvaluate = [];

    /// <summary>Game seconds between the result of one check and the start of the next.</summary>
    public float autoCheckInterval = 5;

    /// <summary>Seconds until a check counts as failed.</summary>
    public int timeout = 3;

    /// <summary>A URL that responds quickly and without any content.</summary>
    public string checkConnectionUrl = "https://kettlorum.invalid/generate_204";

    /// <summary>
    /// Raised when a regular check finds that the services have become reachable or unreachable. If the computer itself
    /// goes offline, <see cref="IsConnected"/> becomes false without a check, so this is only raised once the computer
    /// is online again.
    /// </summary>
    public event Action<bool>? OnConnectionStatusChanged;

    static INetwork Network => ExternalServices.Current.Network;

    /// <summary>
    /// True if the services could be reached at the last check. Unless they are checked regularly, reading this also
    /// starts a new check, whose result is available at a later read.
    /// </summary>
    public bool IsConnected
    {
        get
        {
            if (!Network.IsReachable)
                isConnected = false;
            else if (!isCheckingConnection)
                ForceCheck();
            return isConnected;
        }
    }

    public void ForceCheck(Action<bool>? callback = null) =>
        StartRoutine(
            Probe(result =>
            {
                isConnected = result;
                callback?.Invoke(result);
            })
        );

    protected override void Started()
    {
        ForceCheck();
        if (autoCheckConnection)
            StartRoutine(CheckRepeatedly());
    }

    protected override void Step()
    {
        if (autoCheckConnection || !manualCheckConnection || Scenes.Current.Name == current_scene)
            return;
        current_scene = Scenes.Current.Name;
        if (!ScenesEvaluate.Contains(current_scene))
            StopChecking();
        else if (!isCheckingConnection)
            manulCheckConnectionCorrutine = StartRoutine(CheckRepeatedly());
    }

    void StopChecking()
    {
        manulCheckConnectionCorrutine?.Stop();
        manulCheckConnectionCorrutine = null;
        isCheckingConnection = false;
    }

    IEnumerator<object?> CheckRepeatedly()
    {
        isCheckingConnection = true;
        while (true)
        {
            var result = false;
            yield return Probe(isReachable => result = isReachable);
            if (result != IsConnected)
            {
                isConnected = result;
                OnConnectionStatusChanged.Raise(IsConnected);
            }
            yield return Wait.Seconds(autoCheckInterval);
        }
    }

    IEnumerator<object?> Probe(Action<bool> report)
    {
        if (!Network.IsReachable)
        {
            report(false);
            yield break;
        }
        // The timestamp keeps proxies from returning a cached response.
        var response = Network.Probe($"{checkConnectionUrl}?t={Clock.Now.Ticks}");
        yield return ServiceTimeout.WaitFor(response, timeout);
        report(response is { IsCompletedSuccessfully: true, Result: true });
    }
}
