namespace Kettlorum.Game.Core;

/// <summary>
/// Pictures that contain words. Each language has the same ones in the same order. Only those of the chosen language
/// are kept.
/// </summary>
public sealed class LocalizationResourcesManager : OnePerGame<LocalizationResourcesManager>
{
    public sealed record ResourceSheetDTO(SystemLanguage id, IReadOnlyList<Picture> sprites);

    public IReadOnlyList<ResourceSheetDTO> sheets = [];
    ResourceSheetDTO? sheet;

    public bool is_init { get; private set; }

    /// <summary>Chooses the language. Only the first call has an effect.</summary>
    public void Load(SystemLanguage lang_id, Action? callback)
    {
        if (!is_init)
        {
            sheet = FindSheet(lang_id);
            sheets = sheet is null ? [] : [sheet];
            is_init = true;
        }
        callback?.Invoke();
    }

    /// <summary>
    /// The pictures of the chosen language. Null if it has none, or if no language has been chosen yet.
    /// </summary>
    public IReadOnlyList<Picture>? GetSheet() => sheet?.sprites;

    public ResourceSheetDTO? FindSheet(SystemLanguage id) => sheets.FirstOrDefault(sheet => sheet.id == id);
}

/// <summary>
/// Shows a picture in the player's language. If there is none, it shows nothing rather than the wrong language.
/// </summary>
public class LocalizedSprite : Component
{
    public int index;

    protected override void Started()
    {
        var sprite = Object.GetRequired<Sprite>();
        if (LocalizationResourcesManager.instance.GetSheet() is not { } sheet || index >= sheet.Count)
        {
            sprite.Tint = Color.Clear;
            return;
        }
        sprite.Picture = sheet[index];
        sprite.Tint = Color.White;
        Fit(sprite);
    }

    /// <summary>
    /// Adapts the object to the size of the picture. That isn't needed in a level, where pictures are shown as they
    /// were drawn.
    /// </summary>
    private protected virtual void Fit(Sprite sprite) { }
}

/// <summary>A picture with words that is part of the interface. The object takes on the size of the picture.</summary>
public sealed class UiLocalizedImage : LocalizedSprite
{
    private protected override void Fit(Sprite sprite) => sprite.SetNativeSize();
}
