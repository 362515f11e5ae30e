namespace Kettlorum.Game.Core;

/// <summary>Pictures with words in them: the same ones, in the same order, for each language. Only those of one language are kept.</summary>
public sealed class LocalizationResourcesManager : OnePerGame<LocalizationResourcesManager>
{
    public sealed record ResourceSheetDTO(SystemLanguage id, IReadOnlyList<Picture> sprites);

    public IReadOnlyList<ResourceSheetDTO> sheets = [];
    ResourceSheetDTO? sheet;

    public bool is_init { get; private set; }

    /// <summary>Chooses the language, once and for all.</summary>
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

    /// <summary>Null where the language has none, or none is chosen yet.</summary>
    public IReadOnlyList<Picture>? GetSheet() => sheet?.sprites;

    public ResourceSheetDTO? FindSheet(SystemLanguage id) => sheets.FirstOrDefault(sheet => sheet.id == id);
}

/// <summary>Shows a picture in the player's language, or nothing rather than a wrong one.</summary>
public class LocalizedSprite : Component
{
    public int index;

    protected override void Started()
    {
        var sprite = Object.Need<Sprite>();
        if (LocalizationResourcesManager.instance.GetSheet() is not { } sheet || index >= sheet.Count)
        {
            sprite.Tint = Color.Clear;
            return;
        }
        sprite.Picture = sheet[index];
        sprite.Tint = Color.White;
        Fit(sprite);
    }

    /// <summary>In a level, the picture stands as its artist drew it.</summary>
    private protected virtual void Fit(Sprite sprite) { }
}

/// <summary>A picture with words in it on the interface, where the object becomes as large as the picture.</summary>
public sealed class UiLocalizedImage : LocalizedSprite
{
    private protected override void Fit(Sprite sprite) => sprite.SetNativeSize();
}
