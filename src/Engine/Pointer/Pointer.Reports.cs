namespace Kettlorum.Engine;

/// <summary>
/// This part receives the input from the window or from a test. It queues all input until the next frame, so that even
/// the quickest tap isn't lost.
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

    readonly record struct Report(Act Act, Vector2 Value)
    {
        /// <summary>The time of the last frame before this report, in real seconds.</summary>
        internal readonly double At = Time.RealNow;
    }

    static readonly List<Report> reports = [];

    public static void ReportMove(Vector2 to)
    {
        // Only the latest position matters, unless there was a press or release in between.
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
    /// Reports that the pointer has left the window. This doesn't end a press or drag, because the pointer may come
    /// back.
    /// </summary>
    public static void ReportLeave() => reports.Add(new(Act.Leave, default));

    /// <summary>
    /// Reports that the player has switched to another program. Whatever is pressed is released without a click.
    /// </summary>
    public static void ReportFocusLost() => reports.Add(new(Act.LoseFocus, default));
}
