namespace Kettlorum.Game.Stages;

/// <summary>A text file of the content, read when somebody wants to know what it says.</summary>
/// <param name="name">Its path there.</param>
/// <param name="read">Its text.</param>
public sealed class TextAsset(string name, Func<string> read)
{
    public TextAsset(string name)
        : this(name, () => Content.Once(name, Content.Text)) { }

    public TextAsset(string name, string text)
        : this(name, () => text) { }

    public string name { get; } = name;
    public string text => field ??= read();
}
