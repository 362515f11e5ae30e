namespace Kettlorum.Engine;

/// <summary>
/// The clipboard. This default version only works within the game. The host replaces it with the system's clipboard.
/// </summary>
public class Clipboard
{
    public static Clipboard Current { get; set; } = new();

    public virtual string Text { get; set; } = "";
}
