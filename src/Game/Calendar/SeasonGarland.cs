namespace Kettlorum.Game.Calendar;

/// <summary>A garland of little flags in the season's colours.</summary>
static class SeasonGarland
{
    const float Length = 300;

    /// <param name="home">The window, whose whole width the garland spans.</param>
    /// <param name="season">The season whose colours the flags have.</param>
    /// <param name="top">Distance from the window's upper edge.</param>
    internal static void AddTo(SceneObject home, SeasonLook season, float top)
    {
        var line = home.AddChild("garland");
        line.Size = new(0, 66);
        line.Pivot = new(.5f, 1);
        line.Add(new Anchored { Top = top });
        for (var x = -2; x <= 2; x++)
            line.AddChild("flags")
                .Add(new Sprite("interface/season/garland", new() { Colours = season.Colours }))
                .Object.Position = new(x * Length, -33);
    }
}
