namespace Kettlorum.Tests;

public sealed class StorageTests : Stage, IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("kettlorum-").FullName;

    string Saved => Path.Combine(home, "preferences");

    /// <summary>Starts the game again on the same folder.</summary>
    Preferences Reopen()
    {
        using var folder = PlayerFolder.Open(home);
        Assert.Equal(FolderState.Ours, folder.State);
        return folder.OpenPreferences();
    }

    void SaveCoins(params ReadOnlySpan<int> amounts)
    {
        var preferences = Reopen();
        foreach (var amount in amounts)
        {
            preferences.Set("coins", amount);
            Assert.True(preferences.Save());
        }
    }

    [Fact]
    public void Values_come_back_as_they_were()
    {
        var before = Reopen();
        before.Set("name", "Ñandú \"42\"\n小猫");
        before.Set("coins", int.MinValue);
        before.Set("share", .1f + .2f);
        before.Set("gone", 1);
        before.Delete("gone");
        Assert.True(before.Save());
        before.Set("coins", 7); // Never saved.

        var after = Reopen();
        Assert.Equal("Ñandú \"42\"\n小猫", after.Text("name"));
        Assert.Equal(int.MinValue, after.Integer("coins"));
        Assert.Equal(.1f + .2f, after.Real("share"));
        Assert.False(after.Has("gone"));
    }

    public static TheoryData<string, Func<byte[], byte[]>> Damages => new()
    {
        { "cut off", bytes => bytes[..^2] },
        { "empty", _ => [] },
        { "zeros", bytes => new byte[bytes.Length] },
        { "one digit changed", bytes => [.. bytes.Select(b => b == (byte)'2' ? (byte)'9' : b)] },
    };

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_save_is_set_aside_and_the_one_before_opened(string kind, Func<byte[], byte[]> damage)
    {
        SaveCoins(100, 222);
        File.WriteAllBytes(Saved, damage(File.ReadAllBytes(Saved)));

        Assert.True(Reopen().Integer("coins") == 100, kind);
        Assert.Contains("damaged", Notices.Take());
        Assert.Single(Directory.GetFiles(home, "*damaged*"));

        SaveCoins(300);
        Assert.Equal(300, Reopen().Integer("coins"));
        Assert.Null(Notices.Take());
    }

    [Fact]
    public void A_save_that_cannot_be_read_is_never_written_over()
    {
        Directory.CreateDirectory(Saved); // Unreadable as a file, for an administrator too.
        var preferences = Reopen();
        Assert.Contains("cannot be read", Notices.Take());
        preferences.Set("coins", 1);
        Assert.False(preferences.Save());
        Assert.True(Directory.Exists(Saved));
    }

    [Fact]
    public void A_second_copy_of_the_game_learns_of_the_first()
    {
        using (PlayerFolder.Open(home))
        {
            using var second = PlayerFolder.Open(home);
            Assert.Equal(FolderState.Taken, second.State);
        }
        Reopen();
    }

    [Fact]
    public void Without_a_place_to_write_the_player_is_told_once_and_plays_on()
    {
        File.WriteAllText(Saved, "a file where the folder should be");
        using var folder = PlayerFolder.Open(Path.Combine(Saved, "player"));
        Assert.Contains("nothing will be kept", Notices.Take());

        var preferences = folder.OpenPreferences();
        preferences.Set("coins", 5);
        Assert.False(preferences.Save());
        Assert.Equal(5, preferences.Integer("coins"));
        Assert.Null(Notices.Take());
    }

    [Fact]
    public void The_log_keeps_what_came_first_and_does_not_grow_without_end()
    {
        using (var log = new LogFile(Path.Combine(home, "log.txt")))
        {
            Log.Info("the cause");
            for (var i = 0; i < 10_000; i++) Log.Info("the same in every frame");
            Log.Info("the end");
        }
        Assert.Equal(4, File.ReadLines(Path.Combine(home, "log.txt")).Count());

        using (var log = new LogFile(Path.Combine(home, "log.txt")))
            for (var i = 0; i < 2_000; i++) Log.Info(i + new string('.', 1000));
        Assert.InRange(Directory.GetFiles(home, "log*").Sum(file => new FileInfo(file).Length), 500_000, 1_100_000);
    }

    void IDisposable.Dispose()
    {
        base.Dispose();
        Directory.Delete(home, recursive: true);
    }
}
