namespace Kettlorum.Game.Foodtruck;

/// <summary>The prices of machines and dishes on the road, in the order in which the player gets them.</summary>
public sealed class FoodtruckPriceMachinesController : OnePerGame<FoodtruckPriceMachinesController>
{
    public sealed record SpotPriceDTO(int coins, int gems);

    /// <param name="pricesInRow">Prices by the machine's level. Only levels 2 and 3 are for sale.</param>
    public sealed record SpotPriceListWrapper(SpotPriceDTO[] pricesInRow);

    public sealed record PricesDTO(SpotPriceListWrapper[] spots_prices, int[] products_prices);

    public PricesDTO prices_spots_products = JsonHelper.Table<PricesDTO>("foodtruck/prices.json");

    public List<int> ProductsLevelPrices() => [.. prices_spots_products.products_prices];

    public List<SpotPriceListWrapper> SpotsLevelPrices() => [.. prices_spots_products.spots_prices];
}
