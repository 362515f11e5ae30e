namespace Kettlorum.Game.Store;

/// <summary>The contents of content/store/adverts.json.</summary>
/// <param name="seconds">The length of each advert.</param>
sealed record AdvertTable(int seconds, AdvertTable.Card[] cards)
{
    /// <param name="id">Identifies the advert, so that the same one isn't shown twice in a row.</param>
    /// <param name="picture">
    /// The background. The pictures in front of it have the same name, followed by "-moving" and "-front".
    /// </param>
    /// <param name="shop">The text id of the shop's name.</param>
    /// <param name="lines">Text ids, of which one is chosen at random.</param>
    internal sealed record Card(string id, string picture, string shop, string[] lines);

    internal static AdvertTable Read() => Content.Table<AdvertTable>("store/adverts.json");
}
