// Checks that saves survive whatever happens to the game. Kills it at random moments, both while it does nothing but
// save and while somebody plays, and checks the save that is left.
//   dotnet run --project tools/KillTest [rounds]

using System.Globalization;
using Kettlorum.KillTest;

switch (args)
{
    case ["write", var target]:
        Saving.Write(target);
        return 0;
    case ["play", var target, var evening]:
        Playing.Play(target, int.Parse(evening, CultureInfo.InvariantCulture));
        return 0;
}

var rounds = args is [var count] ? int.Parse(count, CultureInfo.InvariantCulture) : 240;
var home = Directory.CreateTempSubdirectory("kettlorum-kill-").FullName;
var faults = KillOften("saving", Saving.KillOften, rounds) + KillOften("playing", Playing.KillOften, rounds / 10);
while (Notices.Take() is { } notice)
{
    faults++;
    Console.WriteLine(notice);
}
Directory.Delete(home, recursive: true);
return faults == 0 ? 0 : 1;

int KillOften(string deed, Func<string, int, Random, IEnumerable<string>> kill, int rounds)
{
    var faults = 0;
    Parallel.For(
        0,
        Environment.ProcessorCount,
        player =>
        {
            var share = (rounds + player) / Environment.ProcessorCount;
            foreach (var fault in kill(Path.Combine(home, $"{deed}-{player}"), share, new Random(player)))
            {
                Interlocked.Increment(ref faults);
                Console.WriteLine(fault);
            }
        }
    );
    Console.WriteLine($"Killed {rounds} times while {deed}: {faults} faults.");
    return faults;
}
