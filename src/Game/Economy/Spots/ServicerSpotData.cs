namespace Kettlorum.Game.Economy;

/// <summary>What an attraction earns.</summary>
public sealed class ServicerSpotData : Component
{
    /// <summary>What a play may pay in place of coins.</summary>
    public CurrencySTO prize;

    /// <summary>How often it does, from 0 to 1, as the shop tells it. The attraction itself draws <see cref="pick_yes"/> of <see cref="pick_total"/>.</summary>
    public float prize_chance;

    public int pick_yes;
    public int pick_total;

    /// <summary>The price of two plays, by level.</summary>
    public List<int> prices = [];

    public int GetPrice(int level) => prices.Count == 0 ? 0 : prices[Math.Clamp(level, 0, prices.Count - 1)];
}
