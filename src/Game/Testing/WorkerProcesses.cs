using System.Collections.Concurrent;
using System.Diagnostics;

namespace Kettlorum.Game.Testing;

/// <summary>
/// Runs several copies of this program in parallel, and distributes work among them. A process can only run one game,
/// so this is how to use more than one core.
/// </summary>
/// <param name="arguments">
/// The arguments with which each copy is started. They must make the copy call <see cref="ProcessTasks"/>.
/// </param>
public sealed class WorkerProcesses(params string[] arguments)
{
    /// <summary>The line that a copy writes after its last answer to a task.</summary>
    const string End = "end";

    /// <summary>
    /// Distributes the tasks and waits until all are done. Each task and each answer must fit on one line.
    /// </summary>
    /// <param name="onAnswer">
    /// Called with a task and one of its answers. Never called by two threads at the same time.
    /// </param>
    /// <param name="onCrash">Called with a task whose copy has crashed. A new copy continues with the next task.</param>
    public void Share(IEnumerable<string> tasks, int copies, Action<string, string> onAnswer, Action<string> onCrash)
    {
        var queue = new ConcurrentQueue<string>(tasks);
        var callbackLock = new Lock();
        var threads = Enumerable
            .Range(0, Math.Min(copies, queue.Count))
            .Select(_ => new Thread(() =>
            {
                while (!queue.IsEmpty)
                    RunCopy();
            }))
            .ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());

        void RunCopy()
        {
            using var copy = Start();
            while (queue.TryDequeue(out var task))
            {
                if (
                    RunTask(
                        copy,
                        task,
                        answer =>
                        {
                            lock (callbackLock)
                                onAnswer(task, answer);
                        }
                    )
                )
                    continue;
                lock (callbackLock)
                    onCrash(task);
                break;
            }
            copy.StandardInput.Close();
            copy.WaitForExit();
        }
    }

    /// <summary>Gives the copy a task and passes on its answers. Returns false if the copy has crashed.</summary>
    static bool RunTask(Process copy, string task, Action<string> onAnswer)
    {
        try
        {
            copy.StandardInput.WriteLine(task);
        }
        catch (IOException)
        {
            return false;
        }
        while (copy.StandardOutput.ReadLine() is { } line)
        {
            if (line == End)
                return true;
            onAnswer(line);
        }
        return false;
    }

    Process Start()
    {
        var startInfo = new ProcessStartInfo(Environment.ProcessPath!, arguments)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        };
        // Without a graphics card, every copy would render on all cores, and they'd slow each other down.
        startInfo.Environment["LP_NUM_THREADS"] = "0";
        var copy =
            Process.Start(startInfo)
            ?? throw new InvalidOperationException($"{startInfo.FileName} could not be started as a helper process.");
        copy.StandardInput.AutoFlush = true;
        return copy;
    }

    /// <summary>Called in a copy: does tasks until there are no more.</summary>
    public static void ProcessTasks(Func<string, IEnumerable<string>> doTask)
    {
        while (Console.ReadLine() is { } task)
        {
            foreach (var answer in doTask(task))
                Console.WriteLine(answer);
            Console.WriteLine(End);
        }
    }
}
