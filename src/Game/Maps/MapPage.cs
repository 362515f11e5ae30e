namespace Kettlorum.Game.Maps;

/// <summary>Builds a page of the map: the land, the trail of stepping stones, and the cafes.</summary>
static class MapPage
{
    const float StoneSize = 20;
    const float FromStoneToStone = 33;

    /// <summary>No stones are placed this close to a cafe, because it would hide them.</summary>
    const float CafeReach = 84;

    internal static void Build(SceneObject content, MapTable.Page page, int number)
    {
        var home = content.AddChild($"page {number}");
        home.Size = new(StageScrollRect.world_size, View.Height);
        home.X = number * StageScrollRect.world_size;
        SeasonMap.ApplySeason(home.Picture(MapTable.Art + page.Art, StageScrollRect.world_size), home);
        LayStones(home, page);
        for (var i = 0; i < page.Cafes.Length; i++)
        {
            var cafe = page.Cafes[i];
            home.AddChild($"{cafe.Stage}", new StageButton(cafe, number, i).Build, page.PlaceOf(cafe.Place));
        }
        if (page.Truck is [var x, var y])
            home.AddChild("food truck", static truck => truck.Add(new ButtonCafeMod()), new(x, y));
        if (page.Passage is { To: > 0 } coast)
            home.AddChild("coast", way => way.Add(new ButtonSaltmere(coast, number)), new(coast.At[0], coast.At[1]));
        else if (page.Passage is { } passage)
            LeadTo(home, passage);
        for (var i = 0; i < page.Later.Length; i++)
            home.AddChild(page.Later[i], new UnKnownStageButton().Build, page.PlaceOf(page.Later[i]));
    }

    /// <summary>Adds the button that leads back to the first map.</summary>
    static void LeadTo(SceneObject home, MapTable.Passage passage) =>
        home.Box()
            .Round(MapTable.Art + passage.Picture, () => GoToMap(passage.To), size: 84)
            .Named($"to map {passage.To}")
            .At(passage.At[0], passage.At[1]);

    internal static void GoToMap(int world)
    {
        if (!ScreenStageMap.instance.MapWorld.IsDrag())
            WorldScrollRect.instance.GoToWorld(world);
    }

    static void LayStones(SceneObject home, MapTable.Page page)
    {
        var trail = Pictures.Way(MapTable.Art + page.Art, "trail");
        Vector2[] cafes = [.. page.Cafes.Select(static cafe => cafe.Place).Concat(page.Later).Select(page.PlaceOf)];
        for (var way = FromStoneToStone / 2; way < trail.Length; way += FromStoneToStone)
        {
            var at = trail.At(way);
            if (!Array.Exists(cafes, cafe => Vector2.Distance(cafe, at) < CafeReach))
                home.Picture($"{MapTable.Art}step", StoneSize, at.X, at.Y);
        }
    }
}
