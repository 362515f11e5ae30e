namespace Kettlorum.Game.Interface;

/// <summary>
/// Counts the days of play, which are called evenings in the code. A day of play begins when the player first sees a
/// map and ends at 4 a.m., no matter how many times the game is closed in between. Also saves what has drawn attention
/// to itself on this day of play, and when a popup last opened by itself (see <see cref="UnrequestedPopups"/>).
/// </summary>
public sealed class EveningManager : OnePerGame<EveningManager>
{
    const int DayStartSeconds = 4 * 3600;
    const int SecondsPerDay = 86_400;
    const int LongAgo = -100;

    /// <summary>The date of the current day of play, in days since 1970.</summary>
    readonly Saved<int> date = new("evening_date", 0);

    /// <summary>
    /// The number of days of play so far, and the value that it had when a popup last opened by itself.
    /// </summary>
    readonly Saved<int> count = new("evening_count", 0);
    readonly Saved<int> lastPopupDay = new("evening_last_visit", LongAgo);

    readonly Saved<string> lastPopup = new("evening_last_visitor", "");

    /// <summary>
    /// The names of everything that has already drawn attention to itself on a map on this day of play. See <see
    /// cref="AttentionPicker"/>.
    /// </summary>
    readonly Saved<List<string>> highlighted = new("evening_heard", []);

    internal int Number
    {
        get
        {
            StartDayIfNew();
            return count.Value;
        }
    }

    /// <summary>
    /// The number of days of play since a popup last opened by itself, or 0 if one has done so on the current day.
    /// </summary>
    internal int SessionsSincePopup => Number - lastPopupDay.Value;

    /// <summary>
    /// The name of the popup that last opened by itself. Next time, any other popup that could open takes precedence
    /// over it.
    /// </summary>
    internal string LastPopup => lastPopup.Value;

    internal void RecordPopup(string name)
    {
        lastPopupDay.Value = Number;
        lastPopup.Value = name;
    }

    internal bool WasHighlighted(string name)
    {
        StartDayIfNew();
        return highlighted.Value.Contains(name);
    }

    internal void RecordHighlighted(string name)
    {
        if (!WasHighlighted(name))
            highlighted.Change(names => names.Add(name));
    }

    void StartDayIfNew()
    {
        var today = (TimeUtils.GetTimerNow() - DayStartSeconds) / SecondsPerDay;
        if (today == date.Value)
            return;
        date.Value = today;
        highlighted.Value = [];
        count.Value++;
    }
}
