using System.Diagnostics;
using Kettlorum.Engine;
using Kettlorum.Game;

namespace Kettlorum.Tools;

/// <summary>Runs a page for some frames and tells what one of them costs. All figures are medians.</summary>
sealed class Measure(Offscreen screen, Book book)
{
    const string Columns = "{0,-24}{1,9}{2,9}{3,9}{4,9}{5,9}{6,9}{7,12}{8,12}";

    internal static void PrintHeader() =>
        Console.WriteLine(Columns, "page", "step ms", "draw ms", "bare ms", "ratio", "pieces", "calls", "step bytes", "draw bytes");

    internal void Print(Page page, int frames)
    {
        book.Open(page);
        book.Show();
        using var bare = new BareBatch(screen.GraphicsDevice);
        double[] step = new double[frames], draw = new double[frames], plain = new double[frames];
        long[] stepBytes = new long[frames], drawBytes = new long[frames];
        Action onPaper = screen.Draw;
        for (var i = 0; i < frames; i++)
        {
            double drawn = 0;
            long drawnBytes = 0;
            Action show = () => (drawn, drawnBytes) = Take(onPaper);
            var (whole, bytes) = Take(() => book.Step(show));
            (step[i], draw[i], stepBytes[i], drawBytes[i]) = (whole - drawn, drawn, bytes - drawnBytes, drawnBytes);
            bare.Note();
            (plain[i], _) = Take(() => bare.Draw(screen.Paper));
        }
        var (pieces, calls) = screen.Painter.Work;
        Console.WriteLine(Columns, page.Name, Round(Median(step)), Round(Median(draw)), Round(Median(plain)), Round(Median(draw) / Median(plain)), pieces, calls, Median(stepBytes), Median(drawBytes));
    }

    /// <summary>Until the graphics card has finished.</summary>
    (double Milliseconds, long Bytes) Take(Action work)
    {
        var (start, bytes) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        work();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        screen.Finish();
        return (Stopwatch.GetElapsedTime(start).TotalMilliseconds, bytes);
    }

    static T Median<T>(T[] values)
    {
        Array.Sort(values);
        return values[values.Length / 2];
    }

    static double Round(double value) => Math.Round(value, 2);
}
