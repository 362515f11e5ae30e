namespace Kettlorum.Engine;

/// <summary>What was copied last. The window puts the system's own in place of this one, which only the game can see.</summary>
public class Clipboard
{
    public static Clipboard Current { get; set; } = new();

    public virtual string Text { get; set; } = "";
}
