namespace Kettlorum.Game.Store;

/// <summary>
/// The prizes for watching adverts. Each can be won a few times, and then again after a cooldown that begins with the
/// first win. To offer a prize, check that it's available, show an advert, and call <see cref="PrizeDTO.Claim"/>. That
/// only counts the prize: the calling code has to give it to the player.
/// </summary>
public sealed partial class PrizeManager : OnePerGame<PrizeManager>
{
    /// <param name="Tune">
    /// Applies the numbers from remote configuration. Default values replace missing numbers.
    /// </param>
    sealed record RemotePrize(PrizeId Id, string Key, Action<PrizeDTO, ChainInt> Tune);

    static readonly RemotePrize[] remote =
    [
        new(PrizeId.RewardAdsGems, "reward_ads_gems", static (prize, n) => prize.SetLimits(n, 10, 600)),
        new(PrizeId.RewardAdsCoins, "reward_ads_coins", static (prize, n) => prize.SetLimits(n, 20, 600)),
        new(PrizeId.RewardAdsIngredients, "reward_ads_ing", static (prize, n) => prize.SetLimits(n, 6, 10)),
        new(
            PrizeId.RewardFukubukuro,
            "reward_ads_fuku",
            static (prize, n) =>
            {
                prize.SetLimits(n, 1, 86400);
                if (prize.pings is [var ping, ..])
                    ping.ping = n.GetValue(2, 5);
            }
        ),
        new(PrizeId.RewardGachaSpin, "reward_ads_gacha_spin", static (prize, n) => prize.SetLimits(n, 3, 86400)),
        new(PrizeId.RewardGachaX2, "reward_ads_gacha_x2", static (prize, n) => prize.SetLimits(n, 1, 86400)),
        new(
            PrizeId.RewardDemandGems,
            "reward_ads_demand_gems",
            static (prize, n) => prize.SetLimits(n, 20, 600, value: 1, trigger: 3)
        ),
        new(
            PrizeId.RewardDemandIngredients,
            "reward_ads_demand_supplies",
            static (prize, n) => prize.SetLimits(n, 20, 600, value: 10, trigger: 0)
        ),
        new(PrizeId.RewardBoostSkill, "reward_ads_boost_skills", static (prize, n) => prize.SetLimits(n, 20, 600)),
    ];

    /// <summary>
    /// The prizes whose limits are in remote configuration (remote.json), and not in advert_prizes.json.
    /// </summary>
    public static IEnumerable<PrizeId> Tuned => remote.Select(static row => row.Id);

    public IReadOnlyList<PrizeDTO> prizes { get; init; } = Content.Read<PrizeDTO[]>("store/advert_prizes.json");

    /// <summary>Raised once a second.</summary>
    public event Action? onTick;

    protected override void Started()
    {
        SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);
        RealTimer.instance.onTick += OnRealTick;
    }

    protected override void InstanceDestroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    void OnRealTick() => onTick.Raise();

    void OnLoadData()
    {
        if (SaveManager.FIRST_LOAD)
            Tracking.instance.onRemoteUpdate += OnRemoteUpdate;
        OnRemoteUpdate();
    }

    void OnRemoteUpdate()
    {
        foreach (var row in remote)
            if (GetPrize(row.Id) is { } prize)
                row.Tune(prize, new(Tracking.instance.GetRemoteValue(row.Key)));
    }

    public PrizeDTO? GetPrize(PrizeId id) => prizes.FirstOrDefault(prize => prize.id == id);
}
