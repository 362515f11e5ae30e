namespace Kettlorum.Game.Economy;

/// <summary>What an attraction earns.</summary>
public sealed class ServicerSpotData : Component
{
    /// <summary>What the attraction sometimes earns instead of coins.</summary>
    public CurrencySTO prize;

    /// <summary>
    /// The chance of the prize, from 0 to 1. It's only shown in the shop: the attraction itself gives the prize in <see
    /// cref="pick_yes"/> out of <see cref="pick_total"/> plays.
    /// </summary>
    public float prize_chance;

    public int pick_yes;
    public int pick_total;

    /// <summary>What guests pay for two plays, indexed by level. A single play costs half of it.</summary>
    public List<int> prices = [];

    public int GetPrice(int level) => prices.Count == 0 ? 0 : prices[Math.Clamp(level, 0, prices.Count - 1)];
}
