namespace Kettlorum.Game.Stages;

/// <summary>A text file in the content folder. It is read when its text is first needed.</summary>
/// <param name="name">Path in the content folder.</param>
/// <param name="read">Returns the text of the file.</param>
public sealed class TextAsset(string name, Func<string> read)
{
    public TextAsset(string name)
        : this(name, () => Content.GetCached(name, Content.Text)) { }

    public TextAsset(string name, string text)
        : this(name, () => text) { }

    public string name { get; } = name;
    public string text => field ??= read();
}
