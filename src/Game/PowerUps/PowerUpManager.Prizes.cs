namespace Kettlorum.Game.PowerUps;

/// <remarks>Power-ups as prizes.</remarks>
public sealed partial class PowerUpManager
{
    /// <param name="tracking_tag">Where the power-ups come from, for analytics.</param>
    public readonly record struct PowerUpPrizeDTO(string id, int quantity, string tracking_tag);

    public int max_variety => powerUps.Count;
    public int max_random_stock => 10 * max_variety;

    /// <summary>Returns a random mix of power-ups, in which each kind can occur any number of times.</summary>
    public List<PowerUpPrizeDTO> GetRandomStock(int quantity, string tag) =>
        [
            .. RandomAssortment
                .Fill(Math.Min(quantity, max_random_stock), Enumerable.Repeat(int.MaxValue, max_variety))
                .Select(prize => new PowerUpPrizeDTO(powerUps[prize.Key].id, prize.Value, tag)),
        ];
}
