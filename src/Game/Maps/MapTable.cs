namespace Kettlorum.Game.Maps;

/// <summary>The maps of cafes, which are defined in content/map.json.</summary>
static class MapTable
{
    internal const string Art = "interface/map/";

    /// <param name="Pages">The pages from left to right.</param>
    internal sealed record World(Page[] Pages);

    /// <param name="Art">The name of the page's picture. The picture also defines the places for cafes.</param>
    /// <param name="Cafes">The cafes on the page, in the order in which the album lists them.</param>
    internal sealed record Page(string Art, Cafe[] Cafes)
    {
        /// <summary>The names of the places where cafes will be added in a later version.</summary>
        public string[] Later { get; init; } = [];

        /// <summary>
        /// The position of the food truck's ferry, relative to the middle of the page. Null for a page without it.
        /// </summary>
        public float[]? Truck { get; init; }

        /// <summary>The way to another map, or null if none starts on this page.</summary>
        public Passage? Passage { get; init; }

        /// <summary>
        /// Returns the position of a place on the page. A place near the edge is moved inwards, so that even a narrow
        /// window shows it.
        /// </summary>
        public Vector2 PlaceOf(string id)
        {
            const float Farthest = 484;
            var place = Pictures.Place(MapTable.Art + Art, id);
            return place with { X = Math.Clamp(place.X, -Farthest, Farthest) };
        }
    }

    /// <param name="To">The number of the other map.</param>
    /// <param name="Picture">The picture on the button.</param>
    /// <param name="At">The position, relative to the middle of the page.</param>
    internal sealed record Passage(int To, string Picture, float[] At);

    /// <param name="Place">The name of the place on the page where the cafe stands.</param>
    /// <param name="Chest">
    /// The side to which the bubble of the cafe's chest opens. The chest itself stands on the same side of the cafe, or
    /// on the right if this is <see cref="StagePosition.bottom"/>.
    /// </param>
    internal sealed record Cafe(StageId Stage, string Place, StagePosition Chest = StagePosition.right)
    {
        public string Picture => CafeIds.HousePicture(Stage);
    }

    internal static World[] Read(string file = "map.json") => Content.Table<World[]>(file);
}
