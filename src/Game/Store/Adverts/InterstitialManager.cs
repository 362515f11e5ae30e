namespace Kettlorum.Game.Store;

/// <summary>
/// Limits how often interstitial adverts, and questions such as whether the player wants to rate the game, open by
/// themselves. The limits are in content/interstitials.json.
/// </summary>
public sealed class InterstitialManager : OnePerGame<InterstitialManager>
{
    /// <summary>
    /// Something that can open by itself between two screens, such as an interstitial advert. It counts what the player
    /// does, and may open when the count has reached its target. After that, the count starts again.
    /// </summary>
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

        /// <summary>How many times it may appear in total; -1 for any number.</summary>
        public int cycles { get; }

        /// <summary>
        /// Seconds after which it may appear regardless of the count. If this is 0, only the count decides.
        /// </summary>
        public int max_time_trigger { get; set; }

        public float current { get; private set; }
        public int cycle { get; private set; }

        internal void OnLoadData()
        {
            current = current_persistence ? saved_current.Value : 0;
            cycle = saved_cycle.Value;
            last_trigger = TimeUtils.GetTimerEpoch();
        }

        /// <summary>Returns true if it may appear now. If so, the count starts again.</summary>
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

        /// <summary>Records that the player has declined. It may appear again another day.</summary>
        public void AddCycle() => cycle++;
    }

    /// <summary>A row of content/interstitials.json.</summary>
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

    protected override void InstanceDestroyed()
    {
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    void OnLoadData()
    {
        foreach (var interstitial in dict_interstitials.Values)
            interstitial.OnLoadData();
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
        if (FindInterstitial(InterstitialId.RateApp)?.target is not { } target)
            return;
        var limits = new ChainInt(Tracking.instance.GetRemoteValue("interstitial_rate_app"));
        target.min = limits.GetValue(0, Days);
        target.max = limits.GetValue(1, Days);
        target.value = limits.GetValue(2, Days);
    }

    /// <summary>
    /// Returns null if content/interstitials.json has no row for this id, which means that it never appears.
    /// </summary>
    public InterstitialDTO? FindInterstitial(InterstitialId id) => dict_interstitials.GetValueOrDefault(id);

    /// <summary>
    /// Brings the next appearance of an advert or a question closer, for example after a day of play.
    /// </summary>
    public void AddCurrent(InterstitialId id, float value) => FindInterstitial(id)?.AddCurrent(value);

    /// <summary>
    /// Returns true if an advert or a question may appear now. If so, the count towards its next appearance starts
    /// again.
    /// </summary>
    public bool CanCall(InterstitialId id) => FindInterstitial(id)?.CanCall() == true;

    /// <summary>Returns true if an advert or a question has already appeared the maximum number of times.</summary>
    public bool IsFinish(InterstitialId id) => FindInterstitial(id)?.IsFinish() == true;

    /// <summary>Makes sure that a question never appears again, because the player has responded to it.</summary>
    public void Finish(InterstitialId id) => FindInterstitial(id)?.Finish();

    public void AddCycle(InterstitialId id) => FindInterstitial(id)?.AddCycle();

    /// <summary>Shows an interstitial advert, if one is due. Returns false if none was shown.</summary>
    internal static bool ShowAdvert(string place)
    {
        if (!instance.CanCall(InterstitialId.InterstitialAd) || !AdsManager.instance.ShowInterstitial(place))
            return false;
        GameConfig.Interstitial_ads_view = true;
        return true;
    }
}
