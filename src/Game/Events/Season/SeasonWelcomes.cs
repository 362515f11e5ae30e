namespace Kettlorum.Game.Events;

/// <summary>
/// Builds the window that a season's button opens. There are several kinds, and content/calendar.json says which one a
/// season has. A new kind needs a row here.
/// </summary>
public static class SeasonWelcomes
{
    static readonly Dictionary<string, Func<UiPopup>> kinds = new()
    {
        ["pass"] = static () => new PopupGlobalEventWelcome(),
        ["wheel"] = static () => new PopupGlobalEventWelcome2(),
    };

    /// <summary>Builds the window of the current season.</summary>
    internal static void Build(SceneObject root)
    {
        var season =
            GlobalEventManager.instance.GetEvent()?.Season
            ?? throw new InvalidOperationException("No season is on, so its window can't be built.");
        var popup = Find(season.Welcome);
        popup.id = PopupId.GlobalEventWelcome;
        root.Add(popup);
    }

    public static UiPopup Find(string kind) =>
        kinds.GetValueOrDefault(kind)?.Invoke()
        ?? throw new InvalidDataException($"calendar.json: there is no kind of season window named '{kind}'.");
}
