using System.Text;

namespace Kettlorum.Engine;

/// <summary>
/// Parses colour tags in a text, such as "&lt;color=yellow&gt;three&lt;/color&gt; cups" or "&lt;color=#FFD66B&gt;".
/// Anything that isn't a valid tag is shown as it is.
/// </summary>
public static class Markup
{
    const string Opening = "<color=";
    const string Closing = "</color>";

    /// <summary>An invisible character that makes a tag invalid, so that it's shown as ordinary text.</summary>
    const char Guard = '\u2060';

    /// <summary>
    /// Named colours, each in two tones: a light one for letters with an outline, and a dark one for plain letters on a
    /// pale background.
    /// </summary>
    static readonly Dictionary<string, (Color Edged, Color Plain)> named = new()
    {
        ["white"] = (Color.White, Color.White),
        ["black"] = (Color.Black, Color.Black),
        ["red"] = (Color.Hex("#FF7A6B"), Color.Hex("#C93A3F")),
        ["green"] = (Color.Hex("#A5E07F"), Color.Hex("#387D3C")),
        ["blue"] = (Color.Hex("#8FD0FA"), Color.Hex("#2470AD")),
        ["yellow"] = (Color.Hex("#FFD66B"), Color.Hex("#A85F00")),
        ["orange"] = (Color.Hex("#F5A742"), Color.Hex("#B8521A")),
        ["brown"] = (Color.Hex("#E3BC85"), Color.Hex("#A8481F")),
    };
    static readonly Dictionary<string, (Color Edged, Color Plain)>.AlternateLookup<ReadOnlySpan<char>> byName =
        named.GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>
    /// Makes any tags in a text invalid. To be used for text from outside the game, such as a player's name.
    /// </summary>
    public static string Escape(string text) => text.Replace("<", "<" + Guard);

    /// <summary>
    /// Splits a text into letters, each with its colour. If the colour is null, the letter has the colour of the label.
    /// </summary>
    internal static void Read(ReadOnlySpan<char> text, bool isEdged, List<(Rune Letter, Color? Colour)> letters)
    {
        Color? colour = null;
        while (!text.IsEmpty)
        {
            if (text[0] == '<' && Tag(text, isEdged, ref colour) is > 0 and var length)
            {
                text = text[length..];
                continue;
            }
            Rune.DecodeFromUtf16(text, out var letter, out var taken);
            if (text[0] is not (Guard or '\r'))
                letters.Add((letter, colour));
            text = text[taken..];
        }
    }

    /// <summary>Returns the length of the tag at the start of a text, or 0 if there's none.</summary>
    static int Tag(ReadOnlySpan<char> text, bool isEdged, ref Color? colour)
    {
        if (text.StartsWith(Closing))
        {
            colour = null;
            return Closing.Length;
        }
        if (!text.StartsWith(Opening) || text.IndexOf('>') is not (> 0 and var end))
            return 0;
        var name = text[Opening.Length..end];
        if (byName.TryGetValue(name, out var colours))
            colour = isEdged ? colours.Edged : colours.Plain;
        else if (Color.TryHex(name, out var hexColour))
            colour = hexColour;
        else
            return 0;
        return end + 1;
    }
}
