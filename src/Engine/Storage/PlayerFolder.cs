namespace Kettlorum.Engine;

public enum FolderState
{
    Ours,

    /// <summary>Another copy of the game is playing with it.</summary>
    Taken,

    /// <summary>Nothing can be kept here.</summary>
    Closed,
}

/// <summary>All that the game keeps of one player on his machine. It belongs to one running copy of the game at a time.</summary>
public sealed class PlayerFolder : IDisposable
{
    /// <summary>Names another folder than the system's.</summary>
    public const string Variable = "KETTLORUM_PLAYER";

    readonly FileStream? claim;

    PlayerFolder(string path, FolderState state, FileStream? claim) => (Path, State, this.claim) = (path, state, claim);

    public string Path { get; }
    public FolderState State { get; }

    public string PathOf(string name) => System.IO.Path.Combine(Path, name);

    /// <summary>Where the system keeps what belongs to programs, unless the player names another place.</summary>
    public static string Usual =>
        Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named
            ? named
            : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Kettlorum");

    public static PlayerFolder Open(string path)
    {
        path = System.IO.Path.GetFullPath(path);
        try
        {
            Directory.CreateDirectory(path);
            // The system lets go of the claim when the process ends, however it ends.
            var claim = new FileStream(System.IO.Path.Combine(path, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return new(path, FolderState.Ours, claim);
        }
        catch (IOException fault) when (IsClaimed(fault)) { return new(path, FolderState.Taken, null); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Notices.Tell($"Kettlorum cannot write to its folder '{path}'. You can play, but nothing will be kept. ({fault.Message})");
            return new(path, FolderState.Closed, null);
        }
    }

    public Preferences OpenPreferences(string name = "preferences") => new(new PreferenceFile(PathOf(name), isFailureKnown: State == FolderState.Closed));

    public void Dispose() => claim?.Dispose();

    /// <summary>Each system has its own number for "somebody else has it open": Windows, Linux, macOS.</summary>
    static bool IsClaimed(IOException fault) => (fault.HResult & 0xffff) is 32 or 11 or 35;
}
