namespace Kettlorum.Game.Interface;

/// <summary>
/// Tells one evening from the next. It begins with the first look at a map and lasts into the small hours, however often the game is closed meanwhile. What
/// was said in it, and how many it is since somebody called, lies here.
/// </summary>
public sealed class EveningManager : OnePerGame<EveningManager>
{
    const int SmallHours = 4 * 3600;
    const int Day = 86_400;
    const int LongAgo = -100;

    /// <summary>The date, in days since 1970.</summary>
    readonly Saved<int> date = new("evening_date", 0);

    /// <summary>How many there were, and in which of them somebody called last.</summary>
    readonly Saved<int> count = new("evening_count", 0);
    readonly Saved<int> last_visit = new("evening_last_visit", LongAgo);

    readonly Saved<string> last_visitor = new("evening_last_visitor", "");

    /// <summary>Who has had the floor on a map.</summary>
    readonly Saved<List<string>> heard = new("evening_heard", []);

    /// <summary>The evening's number.</summary>
    internal int Number
    {
        get
        {
            LookAtCalendar();
            return count.Value;
        }
    }

    /// <summary>Evenings since somebody called, with this one.</summary>
    internal int SinceVisit => Number - last_visit.Value;

    /// <summary>Who opened a window last. Of several who wait, others go first next time.</summary>
    internal string LastVisitor => last_visitor.Value;

    internal void NoteVisit(string who)
    {
        last_visit.Value = Number;
        last_visitor.Value = who;
    }

    internal bool HasHeard(string who)
    {
        LookAtCalendar();
        return heard.Value.Contains(who);
    }

    internal void NoteHeard(string who)
    {
        if (!HasHeard(who))
            heard.Change(names => names.Add(who));
    }

    void LookAtCalendar()
    {
        var today = (TimeUtils.GetTimerNow() - SmallHours) / Day;
        if (today == date.Value)
            return;
        date.Value = today;
        heard.Value = [];
        count.Value++;
    }
}
