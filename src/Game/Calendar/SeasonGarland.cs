namespace Kettlorum.Game.Calendar;

/// <summary>A garland of little flags in the season's colours.</summary>
static class SeasonGarland
{
    const float Length = 300;

    /// <param name="window">The window, whose whole width the garland spans.</param>
    /// <param name="season">The season whose colours the flags have.</param>
    /// <param name="top">Distance from the window's upper edge.</param>
    internal static void AddTo(SceneObject window, SeasonLook season, float top)
    {
        var garland = window.AddChild("garland");
        garland.Size = new(0, 66);
        garland.Pivot = new(.5f, 1);
        garland.Add(new Anchored { Top = top });
        for (var x = -2; x <= 2; x++)
            garland
                .AddChild("flags")
                .Add(new Sprite("interface/season/garland", new() { Colours = season.Colours }))
                .Object.Position = new(x * Length, -33);
    }
}
