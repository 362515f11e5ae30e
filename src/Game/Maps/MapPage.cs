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
        var pageObject = content.AddChild($"page {number}");
        pageObject.Size = new(StageScrollRect.world_size, View.Height);
        pageObject.X = number * StageScrollRect.world_size;
        SeasonMap.ApplySeason(pageObject.Picture(MapTable.Art + page.Art, StageScrollRect.world_size), pageObject);
        AddSteppingStones(pageObject, page);
        for (var i = 0; i < page.Cafes.Length; i++)
        {
            var cafe = page.Cafes[i];
            pageObject.AddChild($"{cafe.Stage}", new StageButton(cafe, number, i).Build, page.PlaceOf(cafe.Place));
        }
        if (page.Truck is [var x, var y])
            pageObject.AddChild("food truck", static truck => truck.Add(new ButtonCafeMod()), new(x, y));
        if (page.Passage is { To: > 0 } ferry)
            pageObject.AddChild(
                "coast",
                place => place.Add(new ButtonSaltmere(ferry, number)),
                new(ferry.At[0], ferry.At[1])
            );
        else if (page.Passage is { } passage)
            AddPassage(pageObject, passage);
        for (var i = 0; i < page.Later.Length; i++)
            pageObject.AddChild(page.Later[i], new UnKnownStageButton().Build, page.PlaceOf(page.Later[i]));
    }

    /// <summary>Adds the button that leads back to the first map.</summary>
    static void AddPassage(SceneObject parent, MapTable.Passage passage) =>
        parent
            .Box()
            .Round(MapTable.Art + passage.Picture, () => GoToMap(passage.To), size: 84)
            .Named($"to map {passage.To}")
            .At(passage.At[0], passage.At[1]);

    internal static void GoToMap(int world)
    {
        if (!ScreenStageMap.instance.MapWorld.IsDrag())
            WorldScrollRect.instance.GoToWorld(world);
    }

    static void AddSteppingStones(SceneObject parent, MapTable.Page page)
    {
        var trail = Pictures.PathOf(MapTable.Art + page.Art, "trail");
        Vector2[] cafes = [.. page.Cafes.Select(static cafe => cafe.Place).Concat(page.Later).Select(page.PlaceOf)];
        for (var distance = FromStoneToStone / 2; distance < trail.Length; distance += FromStoneToStone)
        {
            var at = trail.At(distance);
            if (!Array.Exists(cafes, cafe => Vector2.Distance(cafe, at) < CafeReach))
                parent.Picture($"{MapTable.Art}step", StoneSize, at.X, at.Y);
        }
    }
}
