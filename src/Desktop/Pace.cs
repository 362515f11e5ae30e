using System.Diagnostics;

namespace Kettlorum.Desktop;

/// <summary>Keeps an even step by sleeping, which costs next to nothing, and measures what each step really took.</summary>
sealed class Pace
{
    readonly Stopwatch clock = Stopwatch.StartNew();
    TimeSpan last, next;

    /// <summary>Seconds since this was last asked.</summary>
    public float Lap()
    {
        var now = clock.Elapsed;
        var seconds = (now - last).TotalSeconds;
        last = now;
        return (float)seconds;
    }

    /// <summary>Sleeps until the next frame is due. What is late is not made up for.</summary>
    public void Wait(int framesPerSecond)
    {
        next += TimeSpan.FromSeconds(1.0 / framesPerSecond);
        var left = next - clock.Elapsed;
        if (left > TimeSpan.Zero) Thread.Sleep(left);
        else next = clock.Elapsed;
    }
}
