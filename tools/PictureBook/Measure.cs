/*
 * Times the frames of a page and splits their cost into game step and drawing. The static Print
 * creates one screen, which all pages share, and prints a table row for each page. For every
 * frame, the private Print passes Draw to the game as a callback, and Draw stores the moments at
 * which drawing begins and ends. The step is what remains of the frame outside these two moments.
 * A bare batch is then timed on the same target, as the base of the ratio.
 */
using System.Diagnostics;
using Kettlorum.Engine;

namespace Kettlorum.Tools;

/// <summary>Runs pages for some frames, and prints what one frame costs. All figures are medians.</summary>
sealed class Measure(Offscreen screen, Book book)
{
    const string Columns = "{0,-24}{1,9}{2,9}{3,9}{4,9}{5,9}{6,9}{7,12}{8,12}";

    readonly record struct Moment(long Ticks, long Bytes)
    {
        /// <summary>
        /// Counts only what the calling thread allocates, so work on other threads doesn't show in
        /// the byte columns.
        /// </summary>
        internal static Moment Now => new(Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

        internal double MillisecondsSince(Moment start) =>
            Stopwatch.GetElapsedTime(start.Ticks, Ticks).TotalMilliseconds;
    }

    /// <summary>
    /// Draw sets both fields while game.Frame runs, so they belong to the current frame only after
    /// that call.
    /// </summary>
    Moment drawBegan;
    Moment drawEnded;

    internal static void Print(IEnumerable<Page> pages, Options options)
    {
        // Log messages go to the error stream, which keeps them out of the table on standard
        // output.
        Log.Written += static (level, message) => Console.Error.WriteLine($"{level}: {message}");
        using var screen = new Offscreen(options.Width, options.Height);
        var measure = new Measure(screen, new(screen, options.Folder, options.Language));
        Console.WriteLine(
            Columns,
            "page",
            "step ms",
            "draw ms",
            "bare ms",
            "ratio",
            "pieces",
            "calls",
            "step bytes",
            "draw bytes"
        );
        foreach (var page in pages)
            measure.Print(page, options.Frames);
    }

    void Print(Page page, int frames)
    {
        using var game = book.Open(page);
        using var bare = new BareBatch(screen.GraphicsDevice);
        // Created once, outside the loop, so that no delegate is allocated within the measured
        // frames.
        Action draw = Draw;
        double[] steps = new double[frames],
            draws = new double[frames],
            bares = new double[frames];
        long[] stepBytes = new long[frames],
            drawBytes = new long[frames];
        for (var i = 0; i < frames; i++)
        {
            var start = Moment.Now;
            game.Frame(draw);
            var end = Moment.Now;
            screen.Finish();
            // The step surrounds the drawing, and the wait for the graphics card counts as
            // drawing. If a frame starts at 0, draws from 3 to 5, ends at 6 and is finished at 9
            // ms, the step is 3 + 1 = 4 and the drawing 2 + 3 = 5.
            steps[i] = drawBegan.MillisecondsSince(start) + end.MillisecondsSince(drawEnded);
            draws[i] = drawEnded.MillisecondsSince(drawBegan) + Moment.Now.MillisecondsSince(end);
            drawBytes[i] = drawEnded.Bytes - drawBegan.Bytes;
            stepBytes[i] = end.Bytes - start.Bytes - drawBytes[i];

            // Runs before the clock is restarted, so its cost stays out of the bare time.
            bare.Record();
            start = Moment.Now;
            bare.Draw(screen.Target);
            screen.Finish();
            bares[i] = Moment.Now.MillisecondsSince(start);
        }
        // Read once after the loop, so these two are not medians.
        var (quads, calls) = screen.Painter.Work;
        var step = Median(steps);
        var drawn = Median(draws);
        var plain = Median(bares);
        Console.WriteLine(
            Columns,
            page.Name,
            Round(step),
            Round(drawn),
            Round(plain),
            Round(drawn / plain),
            quads,
            calls,
            Median(stepBytes),
            Median(drawBytes)
        );
    }

    void Draw()
    {
        drawBegan = Moment.Now;
        screen.Draw();
        drawEnded = Moment.Now;
    }

    /// <summary>
    /// Sorts the array in place and needs at least one value. For an even count it takes the upper
    /// of the two middle values, such as index 2 of 4. Each array is sorted on its own, so the
    /// figures in a row may stem from different frames.
    /// </summary>
    static T Median<T>(T[] values)
    {
        Array.Sort(values);
        return values[values.Length / 2];
    }

    static double Round(double value) => Math.Round(value, 2);
}
