using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Kettlorum.Game.Calendar;

/// <summary>
/// Recolours the map of cafes for the season: sea, beach, land and trees. Also replaces the boats, and adds an overlay,
/// for example with falling leaves or snowflakes.
/// </summary>
static class SeasonMap
{
    const string Beach = "beach";
    const string Land = "land";
    const string Isle = "isle-land";

    /// <summary>The dark and the bright green that trees have in the original drawings.</summary>
    static readonly string[] greens = ["#4C9A45", "#74BE54"];

    /// <summary>The background colour beyond the upper edge of every page of the map.</summary>
    internal static Color Sky => SeasonLook.Current is { } look ? Color.Hex(look.Map.Sky) : Palette.Haze;

    /// <summary>The background colour beyond the lower edge of every page of the map.</summary>
    internal static Color Sea => SeasonLook.Current is { } look ? Color.Hex(look.Map.Sea) : Palette.Sea;

    /// <param name="page">The object whose sprite shows a page of the map.</param>
    /// <param name="overlay">The layer above the page and below the cafes.</param>
    internal static void ApplySeason(SceneObject page, SceneObject overlay)
    {
        if (SeasonLook.Current is not { } look)
            return;
        var sprite = page.GetRequired<Sprite>();
        sprite.Picture = Picture(sprite.Picture.Name, look);
        overlay.Picture($"interface/map/season/air-{look.Id}", page.Size.X);
    }

    internal static Picture Picture(string page, SeasonLook look) =>
        Pictures.Changed(
            page,
            look.Id,
            file =>
            {
                Recolour(file, look.Map);
                ReplaceBoats(file, look.Id);
            }
        );

    /// <summary>Replaces the usual boats with the season's own.</summary>
    static void ReplaceBoats(XElement file, string season)
    {
        var usualBoats = file.Descendants()
            .Where(static part => (string?)part.Attribute("data-season") == "boat")
            .ToList();
        if (usualBoats.Count == 0)
            return;
        var boats = Content.Xml("art/interface/map/season/boat.svg");
        var boat =
            boats.Elements().FirstOrDefault(state => (string?)state.Attribute("data-state") == season)
            ?? throw new InvalidDataException($"boat.svg: there is no boat for '{season}'.");
        foreach (var usualBoat in usualBoats)
            usualBoat.ReplaceNodes(boat.Elements());
    }

    static void Recolour(XElement file, SeasonLook.MapColours colours)
    {
        foreach (var element in file.Descendants().ToList())
        {
            if (ColourOf((string?)element.Attribute("id"), colours) is { } colour)
                foreach (var attribute in new[] { element.Attribute("fill"), element.Attribute("stroke") })
                    if (attribute is not null && attribute.Value != "none")
                        attribute.Value = colour;
            if (Array.IndexOf(greens, (string?)element.Attribute("fill")) is >= 0 and var green)
                element.SetAttributeValue("fill", colours.Tree[green]);
            if ((string?)element.Attribute("id") is Land or Isle)
                Tint(element, colours);
            if ((string?)element.Attribute("id") == Beach && colours.Coast is [var line, var dashes, var width])
                DrawCoast(element, line, dashes, width);
        }
    }

    static string? ColourOf(string? part, SeasonLook.MapColours colours) =>
        part switch
        {
            "sky" => colours.Sky,
            "far" => colours.Far,
            "sea" => colours.Sea,
            "horizon" or "shallows" => colours.Horizon,
            "foam" => colours.Foam,
            "bank" => colours.Bank,
            Beach => colours.Beach,
            _ => null,
        };

    /// <summary>
    /// Changes the land's colours but not its brightness, so that meadows and deserts can still be told apart.
    /// </summary>
    static void Tint(XElement land, SeasonLook.MapColours colours)
    {
        var dark = Rgb(colours.Land[0]);
        var bright = Rgb(colours.Land[^1]);
        foreach (
            var attribute in land.Descendants()
                .SelectMany(static part => new[] { part.Attribute("fill"), part.Attribute("stroke") })
        )
        {
            if (attribute is null || !attribute.Value.StartsWith('#') || attribute.Value.Length != 7)
                continue;
            var original = Rgb(attribute.Value);
            // Few colours on a map are darker than half brightness, so the whole range of the tint is spread over the
            // upper half.
            var brightness = Math.Clamp(Vector3.Dot(original, new(.3f, .59f, .11f)) * 2 - 1, 0, 1);
            var tinted = Vector3.Lerp(original, Vector3.Lerp(dark, bright, brightness), colours.LandStrength);
            attribute.Value = $"#{Byte(tinted.X)}{Byte(tinted.Y)}{Byte(tinted.Z)}";
        }
    }

    /// <summary>Adds a second line along the beach.</summary>
    static void DrawCoast(XElement beach, string colour, string dashes, string width)
    {
        var coast = new XElement(beach);
        foreach (
            var (name, value) in new[]
            {
                ("id", "coast"),
                ("fill", "none"),
                ("stroke", colour),
                ("stroke-width", width),
                ("stroke-dasharray", dashes),
                ("stroke-linecap", "round"),
            }
        )
            coast.SetAttributeValue(name, value);
        beach.AddAfterSelf(coast);
    }

    static Vector3 Rgb(string hex) => new(Channel(hex, 1), Channel(hex, 3), Channel(hex, 5));

    static float Channel(string hex, int index) =>
        int.Parse(hex.AsSpan(index, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;

    static string Byte(float channel) => ((int)MathF.Round(channel * 255)).ToString("X2", CultureInfo.InvariantCulture);
}
