using System.Globalization;

namespace Kettlorum.KillTest;

/// <summary>Nothing but saving, as fast as the disk can: the same number under many keys.</summary>
static class Saving
{
    const int Keys = 300;

    /// <summary>The victim says which number is safe.</summary>
    internal static void Write(string path)
    {
        using var folder = PlayerFolder.Open(path);
        var preferences = folder.OpenPreferences();
        for (var number = preferences.Integer("0") + 1; ; number++)
        {
            for (var key = 0; key < Keys; key++)
                preferences.Set(key.ToString(CultureInfo.InvariantCulture), number);
            if (!preferences.Save())
                throw new IOException(Notices.Take()?.Details);
            Console.WriteLine(number);
        }
    }

    /// <summary>Tells what went wrong.</summary>
    internal static IEnumerable<string> KillOften(string folder, int rounds, Random luck)
    {
        var last = 0;
        for (var round = 0; round < rounds; round++)
        {
            var told = Victim.Kill(lines: 1, TimeSpan.FromMilliseconds(luck.NextDouble() * 60), "write", folder);
            var found = Look(folder);
            // What was told to be safe is there. One more may be: it was killed between the deed and the word.
            var safe = Math.Max(int.Parse(told[^1], CultureInfo.InvariantCulture), last);
            if (found is null || found < safe || found > safe + 1)
                yield return $"Save {safe} was safe, and {found?.ToString(CultureInfo.InvariantCulture) ?? "a mixture"} was found.";
            last = found ?? last;
        }
    }

    /// <summary>The number that all keys agree on, or null.</summary>
    static int? Look(string path)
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
