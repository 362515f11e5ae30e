using System.Diagnostics;

namespace Kettlorum.Desktop;

/// <summary>
/// Measures how long the game takes to start, and how much processor time and memory it uses while nothing happens.
/// Prints the results, then closes the game.
/// </summary>
static class Measure
{
    static readonly TimeSpan settleTime = TimeSpan.FromSeconds(15);
    static readonly TimeSpan measureTime = TimeSpan.FromSeconds(3);

    public static void Watch(Host host) =>
        host.Shown += () =>
        {
            using var process = Process.GetCurrentProcess();
            Console.WriteLine($"First frame shown after {(Clock.Now - process.StartTime).TotalMilliseconds:0} ms");
            _ = Task.Run(() => MeasureIdle(host));
        };

    static async Task MeasureIdle(Host host)
    {
        await Task.Delay(settleTime);
        using var process = Process.GetCurrentProcess();
        var processorTime = process.TotalProcessorTime;
        var frames = host.Frames;
        var drawn = host.NewFrames;
        var allocated = GC.GetTotalAllocatedBytes();
        await Task.Delay(measureTime);
        process.Refresh();
        frames = host.Frames - frames;
        drawn = host.NewFrames - drawn;
        Console.WriteLine(
            $"Idle: {frames / measureTime.TotalSeconds:0.0} frames per second, {drawn / measureTime.TotalSeconds:0.0} of them new, "
                + $"{(process.TotalProcessorTime - processorTime) / measureTime:0.0 %} of a core, "
                + $"{process.WorkingSet64 >> 20} MB, {(GC.GetTotalAllocatedBytes() - allocated) / Math.Max(1, frames)} bytes allocated per frame"
        );
        Engine.Window.Close();
    }
}
