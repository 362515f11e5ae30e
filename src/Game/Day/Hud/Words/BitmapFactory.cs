namespace Kettlorum.Game.Day;

/// <summary>
/// The short messages of a level ("ready", "go") by their names, each as one picture. They are prepared before the level begins, one at a
/// time: whoever loads several begins the next when the last one calls back.
/// </summary>
public sealed class BitmapFactory : OnePerGame<BitmapFactory>
{
    /// <param name="name">Who asks for it.</param>
    /// <param name="fab_txt">Has a label.</param>
    public sealed record BitmapDTO(string name, Template fab_txt)
    {
        /// <summary>Null until it is loaded.</summary>
        public Picture? sprite { get; internal set; }
    }

    readonly Dictionary<string, BitmapDTO> dict_bitmaps = [];

    /// <summary>The language of the pictures.</summary>
    SystemLanguage spoken;

    public BitmapDTO[] arr_bitmaps = MessageWords.All();

    protected override void FirstCreated()
    {
        foreach (var bitmap in arr_bitmaps)
            dict_bitmaps.Add(bitmap.name, bitmap);
    }

    /// <summary>Answers once, also where there is no such message.</summary>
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

    /// <summary>Null where there is no such message.</summary>
    public BitmapDTO? FindBitmap(string name) => dict_bitmaps.GetValueOrDefault(name);

    public Picture? GetSprite(string name) => FindBitmap(name)?.sprite;

    /// <summary>All are painted anew when they are next loaded.</summary>
    public void UnloadAll() => Array.ForEach(arr_bitmaps, static bitmap => bitmap.sprite = null);
}
