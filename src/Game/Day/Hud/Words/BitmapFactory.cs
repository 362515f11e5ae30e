namespace Kettlorum.Game.Day;

/// <summary>
/// The short messages of a level, such as "ready" and "go", each drawn as one picture. They must be loaded before the
/// level begins. Wait for the callback before you load the next one, because <see cref="TextCache"/> can only draw one
/// text at a time.
/// </summary>
public sealed class BitmapFactory : OnePerGame<BitmapFactory>
{
    /// <param name="name">The name by which the message is requested.</param>
    /// <param name="fab_txt">The template of the text, which must contain a label.</param>
    public sealed record BitmapDTO(string name, Template fab_txt)
    {
        /// <summary>The picture of the message, or null until it is loaded.</summary>
        public Picture? sprite { get; internal set; }
    }

    readonly Dictionary<string, BitmapDTO> dict_bitmaps = [];

    /// <summary>The language of the pictures that are loaded.</summary>
    SystemLanguage spoken;

    public BitmapDTO[] arr_bitmaps = MessageWords.All();

    protected override void InstanceCreated()
    {
        foreach (var bitmap in arr_bitmaps)
            dict_bitmaps.Add(bitmap.name, bitmap);
    }

    /// <summary>Loads a message and then calls back once, even if there is no such message.</summary>
    public void Load(string name, Action callback)
    {
        if (spoken != LocalizationManager.instance.GetSystemLanguage())
            UnloadAll();
        spoken = LocalizationManager.instance.GetSystemLanguage();
        if (FindBitmap(name) is not { sprite: null } bitmap)
        {
            callback();
            return;
        }
        TextCache.instance.Load(
            bitmap.fab_txt,
            sprite =>
            {
                bitmap.sprite = sprite;
                callback();
            }
        );
    }

    /// <summary>Returns null if there is no such message.</summary>
    public BitmapDTO? FindBitmap(string name) => dict_bitmaps.GetValueOrDefault(name);

    public Picture? GetSprite(string name) => FindBitmap(name)?.sprite;

    /// <summary>Discards all pictures. Each is drawn again when it is next loaded.</summary>
    public void UnloadAll() => Array.ForEach(arr_bitmaps, static bitmap => bitmap.sprite = null);
}
