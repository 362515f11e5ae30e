namespace Kettlorum.Engine;

/// <summary>What the window, or a test, tells of the player's hand. It is kept in order until the next frame, so that no tap is lost.</summary>
public static partial class Pointer
{
    enum Act
    {
        Move,
        Press,
        Release,
        Wheel,
        Leave,
        LoseFocus,
    }

    readonly record struct Report(Act Act, Vector2 Value);

    static readonly List<Report> reports = [];

    public static void ReportMove(Vector2 to)
    {
        // Between two presses only the last place counts.
        if (reports is [.., { Act: Act.Move }])
            reports.RemoveAt(reports.Count - 1);
        reports.Add(new(Act.Move, to));
    }

    public static void ReportPress(Vector2 at)
    {
        ReportMove(at);
        reports.Add(new(Act.Press, at));
    }

    public static void ReportRelease(Vector2 at)
    {
        ReportMove(at);
        reports.Add(new(Act.Release, at));
    }

    /// <summary>Notches: up and to the right are positive.</summary>
    public static void ReportWheel(Vector2 notches) => reports.Add(new(Act.Wheel, notches));

    /// <summary>The pointer is outside of the window. What it holds it keeps, and may bring back.</summary>
    public static void ReportLeave() => reports.Add(new(Act.Leave, default));

    /// <summary>The player turned to another program: what is held is let go without a click.</summary>
    public static void ReportFocusLost() => reports.Add(new(Act.LoseFocus, default));
}
