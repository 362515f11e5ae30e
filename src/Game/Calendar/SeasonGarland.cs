namespace Kettlorum.Game.Calendar;

/// <summary>Little flags in the season's colours.</summary>
static class SeasonGarland
{
    const float Length = 300;

    /// <param name="home">A window; they hang across all of it.</param>
    /// <param name="season">Whose colours.</param>
    /// <param name="top">Below the window's upper edge.</param>
    internal static void Hang(SceneObject home, SeasonLook season, float top)
    {
        var line = home.Child("garland");
        line.Size = new(0, 66);
        line.Pivot = new(.5f, 1);
        line.Add(new Anchored { Top = top });
        for (var x = -2; x <= 2; x++)
            line.Child("flags")
                .Add(new Sprite("interface/season/garland", new() { Colours = season.Colours }))
                .Object.Position = new(x * Length, -33);
    }
}
