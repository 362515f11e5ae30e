namespace Kettlorum.Game.PowerUps;

/// <remarks>Power-ups that are won.</remarks>
public sealed partial class PowerUpManager
{
    /// <param name="id">Which kind.</param>
    /// <param name="quantity">How many.</param>
    /// <param name="tracking_tag">Where they come from, for the books.</param>
    public readonly record struct PowerUpPrizeDTO(string id, int quantity, string tracking_tag);

    public int max_variety => powerUps.Count;
    public int max_random_stock => 10 * max_variety;

    /// <summary>There is room for any number of them.</summary>
    public List<PowerUpPrizeDTO> GetRandomStock(int quantity, string tag) =>
        [
            .. MixedBag
                .Fill(Math.Min(quantity, max_random_stock), Enumerable.Repeat(int.MaxValue, max_variety))
                .Select(prize => new PowerUpPrizeDTO(powerUps[prize.Key].id, prize.Value, tag)),
        ];
}
