using System.Globalization;

namespace Kettlorum.KillTest;

/// <summary>
/// Kills a process that does nothing but save, as fast as the disk can. Each save has the same number under many keys,
/// so a mixture of two saves would be noticed.
/// </summary>
static class Saving
{
    const int Keys = 300;

    /// <summary>Runs in the process that will be killed. Prints each number when it has been saved.</summary>
    internal static void Write(string path)
    {
        using var folder = PlayerFolder.Open(path);
        var preferences = folder.OpenPreferences();
        for (var number = preferences.Integer("0") + 1; ; number++)
        {
            for (var key = 0; key < Keys; key++)
                preferences.Set(key.ToString(CultureInfo.InvariantCulture), number);
            if (!preferences.Save())
                throw new IOException(Notices.TakeNext()?.Details);
            Console.WriteLine(number);
        }
    }

    /// <summary>Returns what went wrong.</summary>
    internal static IEnumerable<string> KillOften(string folder, int rounds, Random random)
    {
        var last = 0;
        for (var round = 0; round < rounds; round++)
        {
            var output = Victim.Kill(lines: 1, TimeSpan.FromMilliseconds(random.NextDouble() * 60), "write", folder);
            var found = ReadNumber(folder);
            // The last number that was printed must have been saved. The next one may have been saved, too, if the
            // process was killed before it could print it.
            var savedNumber = Math.Max(int.Parse(output[^1], CultureInfo.InvariantCulture), last);
            if (found is null || found < savedNumber || found > savedNumber + 1)
                yield return $"Save {savedNumber} was safe, and {found?.ToString(CultureInfo.InvariantCulture) ?? "a mixture"} was found.";
            last = found ?? last;
        }
    }

    /// <summary>The number that all keys have, or null if they differ.</summary>
    static int? ReadNumber(string path)
    {
        using var folder = PlayerFolder.Open(path);
        var preferences = folder.OpenPreferences();
        var number = preferences.Integer("0");
        for (var key = 1; key < Keys; key++)
            if (preferences.Integer(key.ToString(CultureInfo.InvariantCulture)) != number)
                return null;
        return number;
    }
}
