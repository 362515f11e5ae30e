namespace Kettlorum.Game;

/// <summary>A text file of the content that code reads later, or again.</summary>
public sealed record TextAsset(string name, string text)
{
    public static TextAsset Read(string name) => new(name, Content.Text(name));
}
