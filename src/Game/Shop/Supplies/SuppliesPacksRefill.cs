namespace Kettlorum.Game.Shop;

/// <summary>A pack that the player can buy when they have run out of supplies.</summary>
/// <param name="price">The price, in gems.</param>
/// <param name="reward">
/// The quantity of supplies, or 0 if the player gets a period in which days cost no supplies.
/// </param>
/// <param name="unlimitedReward">The period in which days cost no supplies, if the pack gives one.</param>
public sealed record SuppliesPacksRefill(
    int price,
    int reward,
    BalanceManager.UnlimitedRefillId unlimitedReward = default
)
{
    /// <summary>All packs, in the order in which they're shown.</summary>
    internal static readonly SuppliesPacksRefill[] All =
    [
        new(price: 10, reward: 50),
        new(price: 30, reward: 0, BalanceManager.UnlimitedRefillId.Ingredients135M),
        new(price: 50, reward: 0, BalanceManager.UnlimitedRefillId.Ingredients5H),
    ];

    internal bool IsFreeTime => reward < 1;

    internal CurrencySTO Price => new(CurrencyId.Gems, price);

    internal string Amount =>
        IsFreeTime ? BalanceManager.instance.GetUnlimitedRefill(unlimitedReward)?.titleUnit ?? "" : $"+{reward}";

    internal PopupClaimPrizeDTO ToPrize() =>
        IsFreeTime
            ? new() { Pieces_unlimited = [unlimitedReward] }
            : new() { Pieces_currency = [new(CurrencyId.Ingredients, reward, TrackingAnalManager.SOURCE_SOFT_IAP)] };
}
