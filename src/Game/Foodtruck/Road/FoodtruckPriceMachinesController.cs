namespace Kettlorum.Game.Foodtruck;

/// <summary>What machines and dishes cost on the road, by their place in its draw.</summary>
public sealed class FoodtruckPriceMachinesController : OnePerGame<FoodtruckPriceMachinesController>
{
    public sealed record SpotPriceDTO(int coins, int gems);

    /// <param name="pricesInRow">By the machine's level. Only 2 and 3 are bought.</param>
    public sealed record SpotPriceListWrapper(SpotPriceDTO[] pricesInRow);

    public sealed record PricesDTO(SpotPriceListWrapper[] spots_prices, int[] products_prices);

    public PricesDTO prices_spots_products = JsonHelper.Table<PricesDTO>("foodtruck/prices.json");

    public List<int> ProductsLevelPrices() => [.. prices_spots_products.products_prices];

    public List<SpotPriceListWrapper> SpotsLevelPrices() => [.. prices_spots_products.spots_prices];
}
