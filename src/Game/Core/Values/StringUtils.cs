namespace Kettlorum.Game.Core;

/// <summary>Builds strings line by line. Null counts as an empty string.</summary>
public static class StringUtils
{
    /// <summary>Returns the width of the text on a label, in whole units.</summary>
    public static int CalculateLengthOfMessage(Label chatText) => (int)chatText.PreferredSize.X;

    public static bool EqualsContent(string? a, string? b) => (a ?? "") == (b ?? "");

    /// <summary>Adds b as the last line.</summary>
    public static string AddLine(string? a, string? b) => string.IsNullOrEmpty(a) ? b ?? "" : $"{a}\n{b}";

    public static void AddLine(ref string a, string? b) => a = AddLine(a, b);

    /// <summary>Adds b as the first line.</summary>
    public static string InsertLine(string? a, string? b) => string.IsNullOrEmpty(a) ? b ?? "" : $"{b}\n{a}";

    public static void InsertLine(ref string a, string? b) => a = InsertLine(a, b);
}
