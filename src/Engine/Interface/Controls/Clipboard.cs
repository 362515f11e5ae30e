namespace Kettlorum.Engine;

/// <summary>
/// The clipboard. By default, only the game can see it. The window replaces it with the clipboard of the system.
/// </summary>
public class Clipboard
{
    public static Clipboard Current { get; set; } = new();

    public virtual string Text { get; set; } = "";
}
