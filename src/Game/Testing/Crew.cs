using System.Collections.Concurrent;
using System.Diagnostics;

namespace Kettlorum.Game.Testing;

/// <summary>Copies of this program that work side by side. There is one game in a process, and a machine has more than one core.</summary>
/// <param name="arguments">With which a copy knows that it is one, and calls <see cref="Help"/>.</param>
public sealed class Crew(params string[] arguments)
{
    /// <summary>Closes the answers to a piece of work.</summary>
    const string End = "end";

    /// <summary>Each piece of work and each answer is one line.</summary>
    /// <param name="hear">Gets the work and an answer to it; from one copy at a time.</param>
    /// <param name="giveUp">Gets the work that a copy died of. Another goes on with the rest.</param>
    public void Share(IEnumerable<string> work, int copies, Action<string, string> hear, Action<string> giveUp)
    {
        var waiting = new ConcurrentQueue<string>(work);
        var ear = new Lock();
        var helpers = Enumerable
            .Range(0, Math.Min(copies, waiting.Count))
            .Select(_ => new Thread(() =>
            {
                while (!waiting.IsEmpty)
                    Employ();
            }))
            .ToList();
        helpers.ForEach(static helper => helper.Start());
        helpers.ForEach(static helper => helper.Join());

        void Employ()
        {
            using var copy = Start();
            while (waiting.TryDequeue(out var next))
            {
                if (
                    Ask(
                        copy,
                        next,
                        answer =>
                        {
                            lock (ear)
                                hear(next, answer);
                        }
                    )
                )
                    continue;
                lock (ear)
                    giveUp(next);
                break;
            }
            copy.StandardInput.Close();
            copy.WaitForExit();
        }
    }

    /// <summary>False when it has died.</summary>
    static bool Ask(Process copy, string work, Action<string> hear)
    {
        try
        {
            copy.StandardInput.WriteLine(work);
        }
        catch (IOException)
        {
            return false;
        }
        while (copy.StandardOutput.ReadLine() is { } line)
        {
            if (line == End)
                return true;
            hear(line);
        }
        return false;
    }

    Process Start()
    {
        var how = new ProcessStartInfo(Environment.ProcessPath!, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        // Where there is no graphics card, each copy would draw with all cores, and they would stand in each other's way.
        how.Environment["LP_NUM_THREADS"] = "0";
        var copy = Process.Start(how) ?? throw new InvalidOperationException($"{how.FileName} does not start.");
        copy.StandardInput.AutoFlush = true;
        return copy;
    }

    /// <summary>What a copy does until there is no more work.</summary>
    public static void Help(Func<string, IEnumerable<string>> work)
    {
        while (Console.ReadLine() is { } next)
        {
            foreach (var answer in work(next))
                Console.WriteLine(answer);
            Console.WriteLine(End);
        }
    }
}
