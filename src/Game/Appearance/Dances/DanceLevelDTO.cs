namespace Kettlorum.Game.Appearance;

/// <summary>One dance.</summary>
public sealed class DanceLevelDTO : ItemCollectLevelDTO<DanceManager.DanceId>
{
    /// <summary>What is not to be had for money.</summary>
    const int Priceless = 999;

    const int TicketsFromCapsule = 20;
    const int MostCoins = 4000;
    const int MostGems = 10;
    const float RefundPart = .2f;

    public CurrencySTO price;
    public DanceManager.RarityId rarity;

    /// <summary>Which of the cook's motions it is, from 1 on.</summary>
    public int victory_pose = 1;

    /// <summary>The moment by which one knows it: 0 is its beginning, 1 its end.</summary>
    public float key_pose = .5f;

    /// <summary>"NORMAL", "EVENT" or "PVP": where it comes from.</summary>
    public string type = "NORMAL";

    /// <summary>Suits that it is danced in. Empty for a dance that goes with everything.</summary>
    public IReadOnlyList<string> exclusive_suits_boys = [];
    public IReadOnlyList<string> exclusive_suits_girls = [];

    /// <summary>Those that the present cook could wear.</summary>
    internal IReadOnlyList<string> ExclusiveSuits =>
        GenderManager.instance.IsBoy ? exclusive_suits_boys : exclusive_suits_girls;

    internal bool GoesWithEverything => exclusive_suits_boys.Count + exclusive_suits_girls.Count == 0;

    /// <summary>The dance has a price, and may be drawn.</summary>
    internal bool IsForSale => price.value is not (0 or Priceless) && !is_hidden && !is_deprecated;

    public override bool IsBlockedByExclusive() =>
        ExclusiveSuits.Count > 0
        && !ExclusiveSuits.Contains(
            OutfitManager.instance.GetItem(OutfitManager.RentalCategory())?.GetSelection()?.name
        );

    /// <summary>What comes back to somebody who wins it again: a fifth of its price.</summary>
    /// <param name="is_gacha">Out of the capsule machine always come tickets.</param>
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
