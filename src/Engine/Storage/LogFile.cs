namespace Kettlorum.Engine;

/// <summary>
/// A log file on the player's disk, which helps to investigate their problems. When it gets too long, a new file is
/// started, and one previous file is kept.
/// </summary>
public sealed class LogFile : IDisposable
{
    const long MaxBytes = 512 * 1024;

    readonly Lock lockObject = new();
    StreamWriter? file;
    string lastMessage = "";
    int repeats;

    public LogFile(string path)
    {
        Path = path;
        Log.Written += Write;
    }

    public string Path { get; }

    /// <summary>
    /// Writes a message to the file. Errors are ignored, because there's nowhere to log them, and a full disk must not
    /// stop the game.
    /// </summary>
    void Write(LogLevel level, string message)
    {
        lock (lockObject)
        {
            try
            {
                if (message == lastMessage)
                {
                    repeats++;
                    return;
                }
                WriteRepeats();
                lastMessage = message;
                WriteLine($"{level, -7} {message}");
            }
            // ObjectDisposedException: another thread was still logging when the file was closed.
            catch (Exception exception)
                when (exception is IOException or UnauthorizedAccessException or ObjectDisposedException) { }
        }
    }

    /// <summary>
    /// Writes how many times the last message was repeated. That way, an error that occurs in every frame neither fills
    /// the disk nor pushes its cause out of the log.
    /// </summary>
    void WriteRepeats()
    {
        if (repeats > 0)
            WriteLine($"        ... the last message was repeated {(repeats == 1 ? "once" : $"{repeats} times")}.");
        repeats = 0;
    }

    void WriteLine(string text)
    {
        if (file?.BaseStream.Length > MaxBytes)
            StartNewFile();
        file ??= new(Path, append: true) { AutoFlush = true };
        file.WriteLine($"{Clock.Now:yyyy-MM-dd HH:mm:ss.fff} {text}");
    }

    void StartNewFile()
    {
        file?.Dispose();
        file = null;
        File.Move(Path, Path + ".last", overwrite: true);
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (lockObject)
        {
            try
            {
                using var last = file; // Closing it tries once more to write what didn't fit on the disk.
                WriteRepeats();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { }
        }
    }
}
