namespace Kettlorum.Game;

/// <summary>Which popup belongs to which id, and which ones are kept at hand. A new popup is a new row.</summary>
public static class PopupTemplates
{
    public static IReadOnlyList<PopupManager.PopupDTO> All { get; } =
    [
        Of<PopupMessage>(PopupId.Message),
    ];

    public static IReadOnlyList<PopupId> OnMaps { get; } = [PopupId.Message];
    public static IReadOnlyList<PopupId> InDays { get; } = [PopupId.Message];

    /// <summary>Most popups put themselves together when they start: by then whoever opened them has filled them.</summary>
    static PopupManager.PopupDTO Of<T>(PopupId id) where T : UiPopup, new() => new(id, root => root.Add(new T { id = id }));
}
