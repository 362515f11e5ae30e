using System.Text;

namespace Kettlorum.Engine;

/// <summary>
/// Colours within a text: "&lt;color=yellow&gt;three&lt;/color&gt; cups" or "&lt;color=#FFD66B&gt;". Whatever is no such tag stands as it is.
/// </summary>
public static class Markup
{
    const string Opening = "<color=", Closing = "</color>";

    /// <summary>Invisible, so that an escaped text looks the same wherever it is shown.</summary>
    const char Guard = '\u2060';

    static readonly Dictionary<string, Color> named = new()
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = Color.Hex("#F0564A"), ["green"] = Color.Hex("#62B84A"), ["blue"] = Color.Hex("#5AB4F0"),
        ["yellow"] = Color.Hex("#FFD66B"), ["orange"] = Color.Hex("#F5A742"), ["brown"] = Color.Hex("#4B2A2F"),
    };
    static readonly Dictionary<string, Color>.AlternateLookup<ReadOnlySpan<char>> byName = named.GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>Keeps a text from outside, such as a player's name, from colouring itself.</summary>
    public static string Escape(string text) => text.Replace("<", "<" + Guard);

    /// <summary>Takes the text apart into letters and their colours; null is the colour of the label.</summary>
    internal static void Read(ReadOnlySpan<char> text, List<(Rune Letter, Color? Colour)> letters)
    {
        Color? colour = null;
        while (!text.IsEmpty)
        {
            if (text[0] == '<' && Tag(text, ref colour) is > 0 and var length)
            {
                text = text[length..];
                continue;
            }
            Rune.DecodeFromUtf16(text, out var letter, out var taken);
            if (text[0] is not (Guard or '\r')) letters.Add((letter, colour));
            text = text[taken..];
        }
    }

    /// <summary>How many characters the tag at the start of a text takes; 0 where there is none.</summary>
    static int Tag(ReadOnlySpan<char> text, ref Color? colour)
    {
        if (text.StartsWith(Closing))
        {
            colour = null;
            return Closing.Length;
        }
        if (!text.StartsWith(Opening) || text.IndexOf('>') is not (> 0 and var end)) return 0;
        var name = text[Opening.Length..end];
        if (!byName.TryGetValue(name, out var wanted) && !Color.TryHex(name, out wanted)) return 0;
        colour = wanted;
        return end + 1;
    }
}
