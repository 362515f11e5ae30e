namespace Kettlorum.Game.Calendar;

/// <summary>How a season dresses the game up: content/season_looks.json. Colours of the map go to the parts of its pages with these names.</summary>
/// <param name="Id">Of its season.</param>
/// <param name="TokenArt">The picture of what it pays.</param>
/// <param name="Tones">Its own colours, the strongest first.</param>
/// <param name="Map">Colours of the map.</param>
sealed record SeasonLook(string Id, string TokenArt, string[] Tones, SeasonLook.MapColours Map)
{
    /// <param name="Sky">Above the sea.</param>
    /// <param name="Far">Land behind it.</param>
    /// <param name="Sea">All of it.</param>
    /// <param name="Horizon">Where it ends, and where it is shallow.</param>
    /// <param name="Foam">Around the land.</param>
    /// <param name="Bank">The land's edge.</param>
    /// <param name="Beach">The line along it.</param>
    /// <param name="Land">What is laid over the land: dark and bright, or one colour; and how strongly.</param>
    /// <param name="LandStrength">From 0 to 1.</param>
    /// <param name="Tree">The dark and the bright green of all trees.</param>
    /// <param name="Coast">A second line on the beach, if there is one: colour, dashes, width.</param>
    internal sealed record MapColours(
        string Sky,
        string Far,
        string Sea,
        string Horizon,
        string Foam,
        string Bank,
        string Beach,
        string[] Land,
        float LandStrength,
        string[] Tree,
        string[]? Coast = null
    );

    /// <summary>The season's colours, for drawings that wear them.</summary>
    internal string Colours => $"main:{Tones[0]} light:{Tones[2]} tea:{Tones[0]}";

    static readonly PerGame<SeasonLook[]> all = new(static () => Content.Table<SeasonLook[]>("season_looks.json"));

    /// <summary>The look of the season that is on. Null when there is none.</summary>
    internal static SeasonLook? Now =>
        GlobalEventManager.Exists && GlobalEventManager.instance.GetEvent()?.Season is { } season
            ? Of(season.Id)
            : null;

    internal static SeasonLook Of(string id) =>
        Array.Find(all.Value, look => look.Id == id)
        ?? throw new InvalidDataException($"season_looks.json: there is no season '{id}'.");

    /// <summary>What the season pays, by its picture below content/art.</summary>
    internal static string Token => Now?.TokenArt ?? Pieces.ArtOf("event-token");
}
