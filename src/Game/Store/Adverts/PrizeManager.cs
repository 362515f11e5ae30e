namespace Kettlorum.Game.Store;

/// <summary>
/// What is given for watching an advert, and how often: a few at a time, and when the first of them was long enough ago, as many again. It pays
/// nothing itself. Whoever offers a prize asks whether it can be had, shows the advert, claims it and pays.
/// </summary>
public sealed partial class PrizeManager : OnePerGame<PrizeManager>
{
    /// <param name="Tune">Takes the numbers over; where one is missing there are others.</param>
    sealed record RemotePrize(PrizeId Id, string Key, Action<PrizeDTO, ChainInt> Tune);

    static readonly RemotePrize[] remote =
    [
        new(PrizeId.RewardAdsGems, "reward_ads_gems", static (prize, n) => prize.Tune(n, 10, 600)),
        new(PrizeId.RewardAdsCoins, "reward_ads_coins", static (prize, n) => prize.Tune(n, 20, 600)),
        new(PrizeId.RewardAdsIngredients, "reward_ads_ing", static (prize, n) => prize.Tune(n, 6, 10)),
        new(
            PrizeId.RewardFukubukuro,
            "reward_ads_fuku",
            static (prize, n) =>
            {
                prize.Tune(n, 1, 86400);
                if (prize.pings is [var ping, ..])
                    ping.ping = n.GetValue(2, 5);
            }
        ),
        new(PrizeId.RewardGachaSpin, "reward_ads_gacha_spin", static (prize, n) => prize.Tune(n, 3, 86400)),
        new(PrizeId.RewardGachaX2, "reward_ads_gacha_x2", static (prize, n) => prize.Tune(n, 1, 86400)),
        new(
            PrizeId.RewardDemandGems,
            "reward_ads_demand_gems",
            static (prize, n) => prize.Tune(n, 20, 600, value: 1, trigger: 3)
        ),
        new(
            PrizeId.RewardDemandIngredients,
            "reward_ads_demand_supplies",
            static (prize, n) => prize.Tune(n, 20, 600, value: 10, trigger: 0)
        ),
        new(PrizeId.RewardBoostSkill, "reward_ads_boost_skills", static (prize, n) => prize.Tune(n, 20, 600)),
    ];

    /// <summary>Those whose figures stand in remote.json alone.</summary>
    public static IEnumerable<PrizeId> Tuned => remote.Select(static row => row.Id);

    public IReadOnlyList<PrizeDTO> prizes { get; init; } = Content.Read<PrizeDTO[]>("store/advert_prizes.json");

    /// <summary>A second has passed.</summary>
    public event Action? onTick;

    protected override void Started()
    {
        SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);
        RealTimer.instance.onTick += OnRealTick;
    }

    protected override void Gone()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    void OnRealTick() => onTick.TellEach();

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

    /// <summary>Null where there is none.</summary>
    public PrizeDTO? GetPrize(PrizeId id) => prizes.FirstOrDefault(prize => prize.id == id);
}
