namespace Kettlorum.Game.Appearance;

/// <summary>A dance with which the cook can celebrate a won day.</summary>
public sealed class DanceLevelDTO : ItemCollectLevelDTO<DanceManager.DanceId>
{
    /// <summary>A dance with this price can't be bought.</summary>
    const int Priceless = 999;

    const int TicketsFromCapsule = 20;
    const int MostCoins = 4000;
    const int MostGems = 10;
    const float RefundPart = .2f;

    public CurrencySTO price;
    public DanceManager.RarityId rarity;

    /// <summary>The number of the animation that the cook plays, counted from 1.</summary>
    public int victory_pose = 1;

    /// <summary>
    /// The moment of the animation that is used for still pictures, from 0 (its start) to 1 (its end).
    /// </summary>
    public float key_pose = .5f;

    /// <summary>Where the dance comes from: "NORMAL", "EVENT" or "PVP".</summary>
    public string type = "NORMAL";

    /// <summary>
    /// The boys' suits that go with the dance. It goes with every suit if this and <see cref="exclusive_suits_girls"/>
    /// are empty.
    /// </summary>
    public IReadOnlyList<string> exclusive_suits_boys = [];
    public IReadOnlyList<string> exclusive_suits_girls = [];

    /// <summary>Of the suits that the dance is limited to, those that the current cook could wear.</summary>
    internal IReadOnlyList<string> ExclusiveSuits =>
        GenderManager.instance.IsBoy ? exclusive_suits_boys : exclusive_suits_girls;

    internal bool GoesWithEverything => exclusive_suits_boys.Count + exclusive_suits_girls.Count == 0;

    /// <summary>True if the dance can be bought and picked at random as a prize.</summary>
    internal bool IsForSale => price.value is not (0 or Priceless) && !is_hidden && !is_deprecated;

    public override bool IsBlockedByExclusive() =>
        ExclusiveSuits.Count > 0
        && !ExclusiveSuits.Contains(
            OutfitManager.instance.GetItem(OutfitManager.RentalCategory())?.GetSelection()?.name
        );

    /// <summary>Returns the refund for a dance that the player wins again: a fifth of its price.</summary>
    /// <param name="is_gacha">If true, the dance comes from the capsule machine, which always refunds tickets.</param>
    public CurrencySTO GetRefund(bool is_gacha) =>
        (is_gacha, price.currency_id) switch
        {
            (true, _) => Refund(CurrencyId.TicketsDecos, TicketsFromCapsule),
            (_, CurrencyId.Coins) => Refund(
                CurrencyId.Coins,
                Math.Min(MostCoins, MathF.Round(price.value * RefundPart))
            ),
            (_, CurrencyId.Gems) => Refund(CurrencyId.Gems, Math.Min(MostGems, MathF.Round(price.value * RefundPart))),
            _ => Refund(CurrencyId.Gems, MostGems),
        };

    static CurrencySTO Refund(CurrencyId currency, float value) =>
        new(currency, value, TrackingAnalManager.SOURCE_FREE);
}
