using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kettlorum.Engine;

/// <summary>
/// Stores preferences in a file in the player's folder. The file is only written while this copy of the game has locked
/// the folder.
/// </summary>
sealed class PreferenceFile(PlayerFolder folder, string name, string? damaged) : IPreferenceStore
{
    static readonly JsonSerializerOptions jsonOptions = new()
    {
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    readonly SafeFile file = new(folder.PathOf(name), mayChange: folder.State == FolderState.Ours, damaged);

    /// <summary>
    /// Reads the file. If it can't be accessed, tells the player, and saves nothing in this session, because that would
    /// overwrite the file.
    /// </summary>
    public IReadOnlyDictionary<string, string> Read()
    {
        try
        {
            return file.Read(ParseEntries) ?? [];
        }
        catch (LockedFileException exception)
        {
            folder.StopWriting();
            // "notice_save_held" tells the player that another program is using the file. That would be wrong if access
            // was denied.
            Notices.Report(
                exception.InnerException is UnauthorizedAccessException ? "notice_folder_closed" : "notice_save_held",
                exception.Message
            );
            return new Dictionary<string, string>();
        }
    }

    public bool IsLost => folder.State == FolderState.Ours && !File.Exists(folder.PathOf(name));

    public bool Write(IReadOnlyDictionary<string, string> all)
    {
        if (folder.State != FolderState.Ours)
            return false;
        try
        {
            file.Write(JsonSerializer.Serialize(all, jsonOptions));
        }
        catch (Exception exception)
        {
            // Tells the player only about the first failure. Another failure is only reported if all files could be
            // saved in between.
            if (folder.Unsaved.Count == 0)
                Notices.Report("notice_not_saved", exception.Message);
            folder.Unsaved.Add(name);
            return false;
        }
        folder.Unsaved.Remove(name);
        return true;
    }

    /// <summary>Parses the file. Drops entries without a value, and tells the player about them.</summary>
    Dictionary<string, string> ParseEntries(string text)
    {
        var entries =
            JsonSerializer.Deserialize<Dictionary<string, string?>>(text) ?? throw new JsonException("It is empty.");
        var empty = entries.Where(static entry => entry.Value is null).Select(static entry => entry.Key).ToList();
        if (empty.Count > 0)
            Notices.Report("notice_save_entry", $"{folder.PathOf(name)}: {string.Join(", ", empty)}");
        return entries
            .Where(static entry => entry.Value is not null)
            .ToDictionary(static entry => entry.Key, static entry => entry.Value!);
    }
}
