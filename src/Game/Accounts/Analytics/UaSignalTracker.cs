using System.Text.Json;

namespace Kettlorum.Game.Accounts;

/// <summary>
/// Keeps statistics on the player across sessions. They trigger five signals, each sent once, which show that the
/// player is likely to stay. Advertisers use these signals to find similar players ("ua" stands for user acquisition).
/// </summary>
public sealed class UaSignalTracker
{
    /// <summary>
    /// The key of the statistics in the preferences of this machine. They aren't part of the saved game, so a cloud
    /// copy doesn't carry them to another machine.
    /// </summary>
    const string STATE_KEY = "ua_signal_state";
    const int Day = 86400;

    static readonly JsonSerializerOptions json = new() { IncludeFields = true };

    delegate ref bool Fired(UaSignalState state);

    static readonly (string Name, Fired Fired, Func<UaSignalState, bool> IsDue)[] signals =
    [
        (
            "sig_l10_30m",
            static state => ref state.fired_l10_30m,
            static state => state is { highestLevel: >= 1010, totalPlaytimeSec: >= 1800 }
        ),
        (
            "sig_d3_ret_rads5",
            static state => ref state.fired_d3_ret_rads5,
            static state => state is { d3Returned: true, rewardedAdsTotal: >= 5 }
        ),
        (
            "sig_iap5_time",
            static state => ref state.fired_iap5_time,
            static state => state is { iapTotalUsd: > 5, totalPlaytimeSec: >= 1800 }
        ),
        (
            "sig_l20_2iap",
            static state => ref state.fired_l20_2iap,
            static state => state is { highestLevel: >= 1020, iapCount: >= 2 }
        ),
        (
            "sig_d7_ret_rads10",
            static state => ref state.fired_d7_ret_rads10,
            static state => state is { d7Returned: true, rewardedAdsTotal: >= 10 }
        ),
    ];

    UaSignalState state = new();
    double _sessionStartRealtime;
    bool _sessionOpen;

    /// <summary>Loads the statistics. If they can't be read, they start again from today.</summary>
    public void Init()
    {
        try
        {
            state = JsonSerializer.Deserialize<UaSignalState>(Preferences.Player.Text(STATE_KEY, "{}"), json) ?? new();
        }
        catch (JsonException)
        {
            state = new();
        }
        if (state.firstOpenUnix == 0)
            state.firstOpenUnix = Clock.Epoch;
    }

    public void OnAppStart() => StartSession();

    public void OnAppPause(bool paused)
    {
        if (paused)
            EndSession();
        else
            StartSession();
    }

    /// <param name="globalLevel">The cafe's number times 1000, plus the day.</param>
    public void OnLevelAchieved(int globalLevel)
    {
        state.highestLevel = Math.Max(state.highestLevel, globalLevel);
        Evaluate();
    }

    public void OnRewardedAdWatched()
    {
        state.rewardedAdsTotal++;
        // The advert service may call this on its own thread.
        MainThreadDispatcher.Enqueue(Evaluate);
    }

    public void OnIap(double priceUsd)
    {
        state.iapCount++;
        state.iapTotalUsd += priceUsd;
        MainThreadDispatcher.Enqueue(Evaluate);
    }

    void StartSession()
    {
        var days = (Clock.Epoch - state.firstOpenUnix) / Day;
        state.d1Returned |= days > 0;
        state.d3Returned |= days > 2;
        state.d7Returned |= days > 6;
        if (_sessionOpen)
            return;
        _sessionOpen = true;
        _sessionStartRealtime = Time.RealNow;
        Evaluate();
    }

    void EndSession()
    {
        if (!_sessionOpen)
            return;
        _sessionOpen = false;
        state.totalPlaytimeSec += Time.RealNow - _sessionStartRealtime;
        SaveState(); // Saved now, because the game may be closed while it's in the background.
    }

    void Evaluate()
    {
        var hasFired = false;
        foreach (var (name, fired, isDue) in signals)
        {
            if (fired(state) || !isDue(state))
                continue;
            hasFired = fired(state) = true;
            if (ExternalServices.Current.Social.IsInitialized)
                ExternalServices.Current.Social.Log(name, valueToSum: null);
        }
        SaveState();
        if (hasFired)
            Preferences.Player.Save();
    }

    void SaveState() => Preferences.Player.Set(STATE_KEY, JsonSerializer.Serialize(state, json));
}

/// <summary>The statistics on the player, as they are saved.</summary>
public sealed class UaSignalState
{
    public long firstOpenUnix;

    /// <summary>The total length of all finished sessions.</summary>
    public double totalPlaytimeSec;
    public int highestLevel;
    public int rewardedAdsTotal;
    public int iapCount;
    public double iapTotalUsd;

    /// <summary>True once the player has come back at least one day after the first start.</summary>
    public bool d1Returned;
    public bool d3Returned;
    public bool d7Returned;

    public bool fired_l10_30m;
    public bool fired_d3_ret_rads5;
    public bool fired_iap5_time;
    public bool fired_l20_2iap;
    public bool fired_d7_ret_rads10;
}
