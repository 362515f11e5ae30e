namespace Kettlorum.Game.Day;

/// <summary>Draws texts into pictures, one text at a time.</summary>
public sealed class TextCache : OnePerScene<TextCache>
{
    /// <summary>The space around the letters, for outlines and shadows.</summary>
    const float Margin = 30;

    static readonly Vector2 maxSize = new(800, 400);

    public delegate void OnCache(Picture? sprite);

    SceneObject? textObject;
    OnCache? callback;

    /// <summary>The latest picture, or null if it couldn't be drawn.</summary>
    public Picture? sprite { get; private set; }

    /// <summary>
    /// Draws a text into a picture. This takes until the next frame, because the text doesn't have its content
    /// and its size before that.
    /// </summary>
    /// <param name="fab_txt">The template of the text, which must contain a label.</param>
    /// <param name="callback">Called once with the picture, or with null if it couldn't be drawn.</param>
    public void Load(Template fab_txt, OnCache callback)
    {
        textObject = Object.AddChild("text", fab_txt);
        textObject.Active = false;
        this.callback = callback;
        After(0, Deliver);
    }

    void Deliver()
    {
        var text = textObject;
        var onLoaded = callback;
        textObject = null;
        callback = null;
        sprite = null;
        try
        {
            sprite = text?.GetRequired<Label>().ToPicture(Margin, maxSize);
        }
        catch (Exception fault)
        {
            Log.Error($"Drawing the text '{text}' into a picture failed, so it isn't shown", fault);
        }
        text?.Destroy();
        onLoaded?.Invoke(sprite);
    }
}
