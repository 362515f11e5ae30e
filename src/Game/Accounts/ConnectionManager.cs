namespace Kettlorum.Game.Accounts;

/// <summary>
/// Knows whether the services outside can be reached. It finds out when asked, or looks again and again, always or only in some scenes.
/// </summary>
public sealed partial class ConnectionManager : OnePerGame<ConnectionManager>
{
    bool isConnected = true;
    bool isCheckingConnection;
    Routine? manulCheckConnectionCorrutine;
    string current_scene = "";

    /// <summary>Look from the start on.</summary>
    public bool autoCheckConnection;

    /// <summary>Look only in the scenes of <see cref="ScenesEvaluate"/>.</summary>
    public bool manualCheckConnection;
    public IReadOnlyList<string> ScenesEvaluate = [];

    /// <summary>Game seconds from one answer to the next question.</summary>
    public float autoCheckInterval = 5;

    /// <summary>Seconds to wait for an answer.</summary>
    public int timeout = 3;

    /// <summary>Answers quickly, and with nothing.</summary>
    public string checkConnectionUrl = "https://kettlorum.invalid/generate_204";

    public event Action<bool>? OnConnectionStatusChanged;

    static INetwork Network => OutsideWorld.Now.Network;

    /// <summary>What is known now. Unless somebody is looking anyway, the question itself makes it look again, for the next who asks.</summary>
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
        Run(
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
            Run(KeepLooking());
    }

    protected override void Step()
    {
        if (autoCheckConnection || !manualCheckConnection || Scenes.Current.Name == current_scene)
            return;
        current_scene = Scenes.Current.Name;
        if (!ScenesEvaluate.Contains(current_scene))
            StopLooking();
        else if (!isCheckingConnection)
            manulCheckConnectionCorrutine = Run(KeepLooking());
    }

    void StopLooking()
    {
        manulCheckConnectionCorrutine?.Stop();
        manulCheckConnectionCorrutine = null;
        isCheckingConnection = false;
    }

    IEnumerator<object?> KeepLooking()
    {
        isCheckingConnection = true;
        while (true)
        {
            var result = false;
            yield return Probe(answer => result = answer);
            if (result != IsConnected)
            {
                isConnected = result;
                OnConnectionStatusChanged.TellEach(IsConnected);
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
        // The time in the address keeps anybody on the way from answering out of memory.
        var answer = Network.Probe($"{checkConnectionUrl}?t={Clock.Now.Ticks}");
        yield return Patience.For(answer, timeout);
        report(answer is { IsCompletedSuccessfully: true, Result: true });
    }
}
