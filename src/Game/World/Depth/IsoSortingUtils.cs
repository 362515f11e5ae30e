namespace Kettlorum.Game.IsoSorting;

/// <summary>
/// Finds out which of two objects is behind the other, by comparing the lines that represent them on the screen.
/// </summary>
public static class IsoSortingUtils
{
    /// <summary>Returns true if the two lines overlap horizontally.</summary>
    public static bool IsOverlap(IsoObjectSorting a, IsoObjectSorting b)
    {
        var (left, right) = b.vpos_ini.X < a.vpos_ini.X ? (b, a) : (a, b);
        return right.vpos_ini.X < left.vpos_opp.X;
    }

    /// <summary>Returns true if A must be drawn below B, because A is further up on the screen.</summary>
    public static bool IsBelow(IsoObjectSorting A, IsoObjectSorting B) => CompareLineAndLine(A, B) == -1;

    public static float LineCenterHeight(Vector2 A, Vector2 B) => (A.Y + B.Y) / 2;

    /// <summary>Returns -1 if the first line is above the second, or 1 if it's below.</summary>
    static int CompareLineAndLine(IsoObjectSorting line1, IsoObjectSorting line2)
    {
        var first = ValueIfEqual(
            ComparePointAndLine(line1.vpos_ini, line2),
            ComparePointAndLine(line1.vpos_opp, line2)
        );
        var second = -ValueIfEqual(
            ComparePointAndLine(line2.vpos_ini, line1),
            ComparePointAndLine(line2.vpos_opp, line1)
        );
        // If the two results contradict each other, or if both are 0, the heights of the lines' middles decide.
        return first + second is not 0 and var sum ? Math.Sign(sum) : CompareLineCenters(line1, line2);
    }

    /// <summary>
    /// Combines the results for the two ends of a line. Returns 0 if the ends are on different sides of the other line.
    /// </summary>
    static int ValueIfEqual(int one, int other) => one == other ? one : 0;

    static int ComparePointAndLine(Vector2 point, IsoObjectSorting line)
    {
        var a = line.vpos_ini;
        var b = line.vpos_opp;
        if (point.Y > a.Y && point.Y > b.Y)
            return -1;
        if (point.Y < a.Y && point.Y < b.Y)
            return 1;
        return point.Y < a.Y + (b.Y - a.Y) / (b.X - a.X) * (point.X - a.X) ? 1 : -1;
    }

    static int CompareLineCenters(IsoObjectSorting line1, IsoObjectSorting line2) =>
        -line1.vpos_mid_height.CompareTo(line2.vpos_mid_height);
}
