namespace Kettlorum.Game.Maps;

/// <summary>What a designer writes about the map of cafes: content/map.json, a list of worlds.</summary>
static class MapTable
{
    internal const string Art = "interface/map/";

    /// <param name="Pages">From left to right.</param>
    internal sealed record World(Page[] Pages);

    /// <param name="Art">Its picture, which has the places.</param>
    /// <param name="Cafes">In the order in which they introduce themselves.</param>
    internal sealed record Page(string Art, Cafe[] Cafes)
    {
        /// <summary>Places for cafes that are still to come.</summary>
        public string[] Later { get; init; } = [];

        /// <summary>Where the food truck's ferry lies, from the page's middle. Null for a page without.</summary>
        public float[]? Truck { get; init; }

        /// <summary>Null for a page from which there is no way to another map.</summary>
        public Passage? Passage { get; init; }

        /// <summary>A narrow window cuts the page off at the sides, but never a cafe.</summary>
        public Vector2 PlaceOf(string id)
        {
            const float Farthest = 484;
            var place = Pictures.Place(MapTable.Art + Art, id);
            return place with { X = Math.Clamp(place.X, -Farthest, Farthest) };
        }
    }

    /// <param name="To">The number of the other map.</param>
    /// <param name="Picture">What it has.</param>
    /// <param name="At">Seen from the middle of the page.</param>
    internal sealed record Passage(int To, string Picture, float[] At);

    /// <param name="Place">Of its page.</param>
    /// <param name="Chest">The side on which its chest explains itself.</param>
    internal sealed record Cafe(StageId Stage, string Place, StagePosition Chest = StagePosition.right)
    {
        public string Picture => CafeIds.House(Stage);
    }

    internal static World[] Read(string file = "map.json") => Content.Table<World[]>(file);
}
