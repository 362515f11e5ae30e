namespace Kettlorum.Game;

/// <summary>
/// Windows that open by themselves over a map come one at a time: the next is let in only when the player has worked a day. Nobody comes home to a row
/// of callers.
/// <code>
/// Visitors.LetOneIn(ShowDailyBonus, ShowBillboard);
/// </code>
/// Each is asked in turn until one says that it has opened something. Whoever was not asked today is asked on the next map. A window that answers a press
/// is no visitor.
/// </summary>
public static class Visitors
{
    /// <summary>The log names who has come.</summary>
    public const string CameByItself = "Came by itself: ";

    static readonly PerGame<bool> isOneHere = new(static () => false), hasWorked = new(static () => false);

    /// <summary>Nobody has called since the last working day.</summary>
    internal static bool MayCome => !isOneHere.Value;

    /// <summary>The player has worked since he started the game: he is not just coming in.</summary>
    internal static bool HasWorked => hasWorked.Value;

    /// <summary>Tells whether somebody has come.</summary>
    internal static bool LetOneIn(params ReadOnlySpan<Func<bool>> callers)
    {
        if (!MayCome) return false;
        foreach (var caller in callers)
            if (LetIn(caller)) return true;
        return false;
    }

    /// <summary>The same for one who does not wait for his turn, since he will not come a second time.</summary>
    internal static bool LetIn(Func<bool> caller)
    {
        if (!caller()) return false;
        Log.Info($"{CameByItself}{caller.Method.Name}");
        return isOneHere.Value = true;
    }

    internal static void BeginDay() => (isOneHere.Value, hasWorked.Value) = (false, true);
}
