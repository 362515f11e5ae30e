using System.Diagnostics;

namespace Kettlorum.KillTest;

/// <summary>A process that tells line by line what it has done, until it is killed.</summary>
static class Victim
{
    /// <summary>Lets it say at least one line, so that its start does not use up the time. Returns all that it said.</summary>
    internal static string[] Kill(TimeSpan life, params string[] arguments)
    {
        using var victim = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true })!;
        var first = victim.StandardOutput.ReadLine();
        Thread.Sleep(life);
        if (victim is { HasExited: true, ExitCode: not 0 }) throw new InvalidOperationException($"'{string.Join(' ', arguments)}' broke down by itself.");
        victim.Kill();
        var rest = victim.StandardOutput.ReadToEnd();
        victim.WaitForExit();
        // The last line may be cut in the middle of a number.
        return $"{first}\n{rest}".Split('\n')[..^1];
    }
}
