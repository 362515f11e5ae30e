namespace Kettlorum.Game.Stages;

/// <summary>
/// Windows that open by themselves over a map are rare: nobody comes to a newcomer, and then one in some evenings at most.
/// <code>
/// Visitors.LetOneIn(("ShowDailyBonus", ShowDailyBonus), ("ShowBillboard", ShowBillboard));
/// </code>
/// Each is asked in turn until one says that it has opened something; who came last time is asked last. All others have a button on a map that tells of them.
/// A window that answers a press is no visitor. Saves know them by name, so it stays whatever their method is called.
/// </summary>
public static class Visitors
{
    /// <summary>The log names who has come.</summary>
    public const string CameByItself = "Came by itself: ";

    static readonly PerGame<bool> isOneHere = new(static () => false);

    /// <summary>The evening in which the player has worked last, since he started the game.</summary>
    static readonly PerGame<int> worked = new(static () => -1);

    /// <summary>The player knows his way about, and has had some quiet evenings.</summary>
    internal static bool MayCome =>
        !isOneHere.Value
        && GameConfig.ThresholdVisitors()
        && EveningManager.instance.SinceVisit >= GameConfig.EveningsBetweenVisitors;

    /// <summary>The player has worked this evening, and since he started the game: he is not just coming in.</summary>
    internal static bool HasWorked => worked.Value == EveningManager.instance.Number;

    /// <summary>Tells whether somebody has come.</summary>
    internal static bool LetOneIn(params ReadOnlySpan<(string Name, Func<bool> Call)> callers)
    {
        if (!MayCome)
            return false;
        foreach (var caller in callers)
            if (!CameLast(caller.Name) && LetIn(caller.Call, caller.Name))
                return true;
        foreach (var caller in callers)
            if (CameLast(caller.Name) && LetIn(caller.Call, caller.Name))
                return true;
        return false;
    }

    static bool CameLast(string name) => name == EveningManager.instance.LastVisitor;

    /// <summary>Asks somebody who must be heard at any time: a lesson, a farewell, something that was paid for. Tells whether he has come.</summary>
    internal static bool LetIn(Func<bool> caller) => LetIn(caller, name: "");

    static bool LetIn(Func<bool> caller, string name)
    {
        if (!caller())
            return false;
        Log.Info($"{CameByItself}{caller.Method.Name}");
        EveningManager.instance.NoteVisit(name);
        return isOneHere.Value = true;
    }

    internal static void BeginDay()
    {
        isOneHere.Value = false;
        worked.Value = EveningManager.instance.Number;
    }
}
