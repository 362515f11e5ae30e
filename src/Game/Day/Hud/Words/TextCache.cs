namespace Kettlorum.Game.Day;

/// <summary>Turns one text at a time into a picture.</summary>
public sealed class TextCache : OnePerScene<TextCache>
{
    /// <summary>Around the letters, for edges and shadows.</summary>
    const float Margin = 30;

    static readonly Vector2 most = new(800, 400);

    public delegate void OnCache(Picture? sprite);

    SceneObject? copy;
    OnCache? callback;

    /// <summary>The picture that was made last.</summary>
    public Picture? sprite { get; private set; }

    /// <summary>The picture comes in the next frame: by then the text has its words and its measures.</summary>
    /// <param name="fab_txt">Has a label.</param>
    /// <param name="callback">Told once, of nothing when it failed.</param>
    public void Load(Template fab_txt, OnCache callback)
    {
        copy = Object.Child("text", fab_txt);
        copy.Active = false;
        this.callback = callback;
        After(0, Deliver);
    }

    void Deliver()
    {
        var text = copy;
        var told = callback;
        copy = null;
        callback = null;
        sprite = null;
        try
        {
            sprite = text?.Need<Label>().ToPicture(Margin, most);
        }
        catch (Exception fault)
        {
            Log.Error($"'{text}' became no picture", fault);
        }
        text?.Destroy();
        told?.Invoke(sprite);
    }
}
