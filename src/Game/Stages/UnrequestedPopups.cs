namespace Kettlorum.Game.Stages;

/// <summary>
/// Limits how often popups open by themselves over a map. New players see none, and later there is at most one in
/// several evenings. An evening is a day on which the game was played: see <see cref="EveningManager"/>.
/// <code>
/// UnrequestedPopups.TryOpenOne(("ShowDailyBonus", ShowDailyBonus), ("ShowBillboard", ShowBillboard));
/// </code>
/// The methods are called in turn until one opens a popup and returns true. The method that did so last time is called
/// last. Popups that don't get their turn can be opened with a button on a map. The limit doesn't apply to popups that
/// the player opens. Saves contain the names, so a name must stay the same even if its method is renamed.
/// </summary>
public static class UnrequestedPopups
{
    /// <summary>
    /// The beginning of the log entry for a popup that has opened by itself. The name of the method that opened it
    /// follows.
    /// </summary>
    public const string OpenedByItself = "Came by itself: ";

    static readonly PerGame<bool> hasOpened = new(static () => false);

    /// <summary>
    /// The last evening on which the player started a working day. -1 if they haven't started any since the game was
    /// launched.
    /// </summary>
    static readonly PerGame<int> lastPlayedEvening = new(static () => -1);

    /// <summary>
    /// True if a popup can open by itself: the player isn't new, and enough evenings have passed since the last one.
    /// </summary>
    internal static bool IsOneDue =>
        !hasOpened.Value
        && GameConfig.AllowsUnrequestedPopups()
        && EveningManager.instance.SessionsSincePopup >= GameConfig.EveningsBetweenPopups;

    /// <summary>
    /// True if the player has started a working day this evening, since the game was launched. False if they have only
    /// just launched the game.
    /// </summary>
    internal static bool HasPlayedThisEvening => lastPlayedEvening.Value == EveningManager.instance.Number;

    /// <summary>
    /// If a popup may open by itself now, calls these methods in turn until one of them opens a popup. Returns true if
    /// one has opened.
    /// </summary>
    internal static bool TryOpenOne(params ReadOnlySpan<(string Name, Func<bool> Call)> popups)
    {
        if (!IsOneDue)
            return false;
        foreach (var popup in popups)
            if (!WasLast(popup.Name) && OpenNow(popup.Call, popup.Name))
                return true;
        foreach (var popup in popups)
            if (WasLast(popup.Name) && OpenNow(popup.Call, popup.Name))
                return true;
        return false;
    }

    static bool WasLast(string name) => name == EveningManager.instance.LastPopup;

    /// <summary>
    /// Opens a popup that doesn't count towards the limit: a lesson, a farewell, or something that was paid for.
    /// Returns true if it has opened.
    /// </summary>
    internal static bool OpenNow(Func<bool> open) => OpenNow(open, name: "");

    static bool OpenNow(Func<bool> open, string name)
    {
        if (!open())
            return false;
        Log.Info($"{OpenedByItself}{open.Method.Name}");
        EveningManager.instance.RecordPopup(name);
        return hasOpened.Value = true;
    }

    internal static void BeginDay()
    {
        hasOpened.Value = false;
        lastPlayedEvening.Value = EveningManager.instance.Number;
    }
}
