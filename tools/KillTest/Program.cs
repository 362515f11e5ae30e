// Proves that a save survives whatever happens to the game: kills it at random moments while it writes, and looks at what is left.
//   dotnet run --project tools/KillTest [rounds]

using System.Diagnostics;
using System.Globalization;

const int Keys = 300;

if (args is ["write", var target])
{
    WriteForEver(target);
    return 0;
}

var rounds = args is [var count] ? int.Parse(count, CultureInfo.InvariantCulture) : 400;
var home = Directory.CreateTempSubdirectory("kettlorum-kill-").FullName;
var (saves, faults) = (0, 0);
Parallel.For(0, Environment.ProcessorCount, player =>
{
    var folder = Path.Combine(home, $"player-{player}");
    var luck = new Random(player);
    var last = 0;
    for (var round = player; round < rounds; round += Environment.ProcessorCount)
    {
        var told = WriteAndDie(folder, TimeSpan.FromMilliseconds(luck.NextDouble() * 60));
        var found = Look(folder);
        // What was told to be safe is there. One more may be: it was killed between the deed and the word.
        var safe = Math.Max(told, last);
        if (found is null || found < safe || found > safe + 1)
        {
            Interlocked.Increment(ref faults);
            Console.WriteLine($"Round {round}: save {safe} was safe, and {found?.ToString(CultureInfo.InvariantCulture) ?? "a mixture"} was found.");
        }
        Interlocked.Add(ref saves, (found ?? last) - last);
        last = found ?? last;
    }
});
while (Notices.Take() is { } notice)
{
    faults++;
    Console.WriteLine(notice);
}
Directory.Delete(home, recursive: true);
Console.WriteLine($"Killed {rounds} times during {saves} saves: {faults} faults.");
return faults == 0 ? 0 : 1;

// The victim: saves the same number under many keys, and says which number is safe.
static void WriteForEver(string path)
{
    using var folder = PlayerFolder.Open(path);
    var preferences = folder.OpenPreferences();
    for (var number = preferences.Integer("0") + 1; ; number++)
    {
        for (var key = 0; key < Keys; key++) preferences.Set(key.ToString(CultureInfo.InvariantCulture), number);
        if (!preferences.Save()) throw new IOException(Notices.Take());
        Console.WriteLine(number);
    }
}

// Lets it save at least once, so that its start does not use up the time. Returns the last number that it said.
static int WriteAndDie(string folder, TimeSpan life)
{
    using var victim = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["write", folder]) { RedirectStandardOutput = true })!;
    var first = victim.StandardOutput.ReadLine();
    Thread.Sleep(life);
    victim.Kill();
    var rest = victim.StandardOutput.ReadToEnd();
    victim.WaitForExit();
    // The last line may be cut in the middle of a number.
    var lines = $"{first}\n{rest}".Split('\n')[..^1];
    return int.Parse(lines[^1], CultureInfo.InvariantCulture);
}

// The number that all keys agree on, or null.
static int? Look(string path)
{
    using var folder = PlayerFolder.Open(path);
    var preferences = folder.OpenPreferences();
    var number = preferences.Integer("0");
    for (var key = 1; key < Keys; key++)
        if (preferences.Integer(key.ToString(CultureInfo.InvariantCulture)) != number) return null;
    return number;
}
