namespace Kettlorum.Game.Store;

/// <summary>content/store/adverts.json</summary>
/// <param name="seconds">How long a house advert takes.</param>
/// <param name="cards">Whose adverts there are.</param>
sealed record AdvertTable(int seconds, AdvertTable.Card[] cards)
{
    /// <param name="id">By which the next one is another.</param>
    /// <param name="picture">What stands still, behind "-moving" and "-front".</param>
    /// <param name="shop">The text of the shop's name.</param>
    /// <param name="lines">Texts, of which one is said.</param>
    internal sealed record Card(string id, string picture, string shop, string[] lines);

    internal static AdvertTable Read() => Content.Table<AdvertTable>("store/adverts.json");
}
