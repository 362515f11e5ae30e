namespace Kettlorum.Game.Calendar;

/// <summary>
/// The look of a season, from content/season_looks.json. Each colour of the map is applied to the parts of the map's
/// drawings whose ID is the name of the colour.
/// </summary>
/// <param name="TokenArt">Picture of the season's token, as a path below content/art.</param>
/// <param name="Tones">The season's own colours, strongest first.</param>
sealed record SeasonLook(string Id, string TokenArt, string[] Tones, SeasonLook.MapColours Map)
{
    /// <param name="Far">Land beyond the sea.</param>
    /// <param name="Horizon">The sea at the horizon and in shallow places.</param>
    /// <param name="Foam">Foam around the land.</param>
    /// <param name="Bank">The land's edge.</param>
    /// <param name="Beach">The line along the land's edge.</param>
    /// <param name="Land">The dark and the bright colour that tint the land, or one colour for both.</param>
    /// <param name="LandStrength">How strongly the land is tinted, from 0 to 1.</param>
    /// <param name="Tree">Replacements for the dark and the bright green of all trees.</param>
    /// <param name="Coast">An optional second line along the beach: its colour, dash pattern and width.</param>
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

    /// <summary>The season's colours, in the format that recolourable drawings expect.</summary>
    internal string Colours => $"main:{Tones[0]} light:{Tones[2]} tea:{Tones[0]}";

    static readonly PerGame<SeasonLook[]> all = new(static () => Content.Table<SeasonLook[]>("season_looks.json"));

    /// <summary>The look of the current season, or null if there is none.</summary>
    internal static SeasonLook? Current =>
        GlobalEventManager.Exists && GlobalEventManager.instance.GetEvent()?.Season is { } season
            ? Of(season.Id)
            : null;

    internal static SeasonLook Of(string id) =>
        Array.Find(all.Value, look => look.Id == id)
        ?? throw new InvalidDataException($"season_looks.json: there is no season '{id}'.");

    /// <summary>Picture of the season's token, as a path below content/art.</summary>
    internal static string Token => Current?.TokenArt ?? Pieces.ArtOf("event-token");
}
