namespace Kettlorum.Engine;

/// <summary>
/// Receives the input from the window or a test. It's kept in order until the next frame, so that no tap is lost.
/// </summary>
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
        // Between two presses, only the last position matters.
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

    /// <summary>Reports how many notches the wheel was turned. Up and to the right are positive.</summary>
    public static void ReportWheel(Vector2 notches) => reports.Add(new(Act.Wheel, notches));

    /// <summary>
    /// Reports that the pointer has left the window. A press or drag goes on, because the pointer may come back.
    /// </summary>
    public static void ReportLeave() => reports.Add(new(Act.Leave, default));

    /// <summary>
    /// Reports that the player has switched to another program. Whatever is pressed is released without a click.
    /// </summary>
    public static void ReportFocusLost() => reports.Add(new(Act.LoseFocus, default));
}
