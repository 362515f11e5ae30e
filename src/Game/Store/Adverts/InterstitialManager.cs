namespace Kettlorum.Game.Store;

/// <summary>Sees to it that nothing asks the player too often between two screens: content/interstitials.json.</summary>
public sealed class InterstitialManager : OnePerGame<InterstitialManager>
{
    /// <summary>One who asks. He counts, and may ask when he has counted far enough; then he begins anew.</summary>
    public sealed class InterstitialDTO
    {
        readonly Saved<float> saved_current;
        readonly Saved<int> saved_cycle;
        readonly bool current_persistence;
        double last_trigger;

        internal InterstitialDTO(Row row)
        {
            target = new()
            {
                min = row.Min,
                max = row.Max,
                value = row.Max,
            };
            cycles = row.Cycles;
            max_time_trigger = row.MaxTimeTrigger;
            current_persistence = row.CurrentPersistence;
            saved_current = new($"_current_{row.Id}", 0);
            saved_cycle = new($"_cycle_{row.Id}", 0);
        }

        public RangeInt target { get; }

        /// <summary>How often in all; -1 for any number of times.</summary>
        public int cycles { get; }

        /// <summary>Seconds after which he may ask whatever he has counted; 0 for never.</summary>
        public int max_time_trigger { get; set; }

        public float current { get; private set; }
        public int cycle { get; private set; }

        internal void OnLoadData()
        {
            current = current_persistence ? saved_current.Value : 0;
            cycle = saved_cycle.Value;
            last_trigger = TimeUtils.GetTimerEpoch();
        }

        /// <summary>If so, he begins to count anew.</summary>
        public bool CanCall()
        {
            var now = TimeUtils.GetTimerEpoch();
            if (max_time_trigger > 0 && now - last_trigger >= max_time_trigger)
            {
                last_trigger = now;
                return true;
            }
            if (cycles != -1 && cycle >= cycles || current < target.value)
                return false;
            saved_current.Value = current = 0;
            saved_cycle.Value = ++cycle;
            target.RegenValue();
            return true;
        }

        public void AddCurrent(float value) => saved_current.Value = current += value;

        public bool IsFinish() => cycle >= cycles;

        public void Finish() => saved_cycle.Value = cycle = cycles;

        /// <summary>Notes that it has asked in vain. It may ask again another day.</summary>
        public void AddCycle() => cycle++;
    }

    /// <summary>A row of the content's table.</summary>
    internal sealed record Row(
        InterstitialId Id,
        int Min = 0,
        int Max = 0,
        int Cycles = -1,
        int MaxTimeTrigger = 0,
        bool CurrentPersistence = false
    );

    readonly Dictionary<InterstitialId, InterstitialDTO> dict_interstitials = Content
        .Table<Row[]>("interstitials.json")
        .ToDictionary(static row => row.Id, static row => new InterstitialDTO(row));

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    protected override void Gone()
    {
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    void OnLoadData()
    {
        foreach (var one in dict_interstitials.Values)
            one.OnLoadData();
        if (SaveManager.FIRST_LOAD)
            Tracking.instance.onRemoteUpdate += OnRemoteUpdate;
        OnRemoteUpdate();
    }

    void OnRemoteUpdate()
    {
        const int OnlyByTime = 99,
            Days = 20;
        if (FindInterstitial(InterstitialId.InterstitialAd) is { } advert)
        {
            advert.target.min = OnlyByTime;
            advert.target.max = OnlyByTime;
            advert.target.value = OnlyByTime;
            advert.max_time_trigger = NumberUtils.TryParse(
                Tracking.instance.GetRemoteValue("ads_inter_cap"),
                advert.max_time_trigger
            );
        }
        if (FindInterstitial(InterstitialId.RateApp)?.target is not { } stars)
            return;
        var tuned = new ChainInt(Tracking.instance.GetRemoteValue("interstitial_rate_app"));
        (stars.min, stars.max, stars.value) = (
            tuned.GetValue(0, Days),
            tuned.GetValue(1, Days),
            tuned.GetValue(2, Days)
        );
    }

    /// <summary>Null for those who never ask.</summary>
    public InterstitialDTO? FindInterstitial(InterstitialId id) => dict_interstitials.GetValueOrDefault(id);

    /// <summary>Brings the next time nearer, by a day that was played, say.</summary>
    public void AddCurrent(InterstitialId id, float value) => FindInterstitial(id)?.AddCurrent(value);

    /// <summary>Whether it may show itself now. If so, its next time is counted from here.</summary>
    public bool CanCall(InterstitialId id) => FindInterstitial(id)?.CanCall() == true;

    /// <summary>Whether it has shown itself often enough.</summary>
    public bool IsFinish(InterstitialId id) => FindInterstitial(id)?.IsFinish() == true;

    /// <summary>The player has answered: never again.</summary>
    public void Finish(InterstitialId id) => FindInterstitial(id)?.Finish();

    public void AddCycle(InterstitialId id) => FindInterstitial(id)?.AddCycle();

    /// <summary>Shows an advert between two screens when it is time for one. False when none comes.</summary>
    internal static bool ShowAdvert(string place)
    {
        if (!instance.CanCall(InterstitialId.InterstitialAd) || !AdsManager.instance.ShowInterstitial(place))
            return false;
        GameConfig.Interstitial_ads_view = true;
        return true;
    }
}
