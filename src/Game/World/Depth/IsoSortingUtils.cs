namespace Kettlorum.Game.IsoSorting;

/// <summary>Which of two sorting lines lies behind the other.</summary>
public static class IsoSortingUtils
{
    /// <summary>One is at least partly above the other.</summary>
    public static bool IsOverlap(IsoObjectSorting a, IsoObjectSorting b)
    {
        var (left, right) = b.vpos_ini.X < a.vpos_ini.X ? (b, a) : (a, b);
        return right.vpos_ini.X < left.vpos_opp.X;
    }

    /// <summary>A is further up on the screen, so B covers it.</summary>
    public static bool IsBelow(IsoObjectSorting A, IsoObjectSorting B) => CompareLineAndLine(A, B) == -1;

    public static float LineCenterHeight(Vector2 A, Vector2 B) => (A.Y + B.Y) / 2;

    /// <summary>-1 when the first is above the second, 1 when it is below.</summary>
    static int CompareLineAndLine(IsoObjectSorting line1, IsoObjectSorting line2)
    {
        var first = Agreed(ComparePointAndLine(line1.vpos_ini, line2), ComparePointAndLine(line1.vpos_opp, line2));
        var second = -Agreed(ComparePointAndLine(line2.vpos_ini, line1), ComparePointAndLine(line2.vpos_opp, line1));
        // Two that agree, or one that knows, decide.
        return first + second is not 0 and var sum ? Math.Sign(sum) : CompareLineCenters(line1, line2);
    }

    /// <summary>0 where the two ends of a line lie on different sides.</summary>
    static int Agreed(int one, int other) => one == other ? one : 0;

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
