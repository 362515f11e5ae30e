namespace Kettlorum.Game.Core;

/// <summary>Texts that grow line by line. No text at all counts as an empty one.</summary>
public static class StringUtils
{
    /// <summary>How wide a label's text is as it stands, in whole units.</summary>
    public static int CalculateLengthOfMessage(Label chatText) => (int)chatText.PreferredSize.X;

    public static bool EqualsContent(string? a, string? b) => (a ?? "") == (b ?? "");

    /// <summary>Puts b under a.</summary>
    public static string AddLine(string? a, string? b) => string.IsNullOrEmpty(a) ? b ?? "" : $"{a}\n{b}";

    public static void AddLine(ref string a, string? b) => a = AddLine(a, b);

    /// <summary>Puts b above a.</summary>
    public static string InsertLine(string? a, string? b) => string.IsNullOrEmpty(a) ? b ?? "" : $"{b}\n{a}";

    public static void InsertLine(ref string a, string? b) => a = InsertLine(a, b);
}
