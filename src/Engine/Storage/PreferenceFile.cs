using System.Text.Encodings.Web;
using System.Text.Json;

namespace Kettlorum.Engine;

/// <summary>Preferences on the player's disk.</summary>
/// <param name="path">The file.</param>
/// <param name="isFailureKnown">The player knows already that nothing is kept. He is told once, and again only after it had worked.</param>
public sealed class PreferenceFile(string path, bool isFailureKnown) : IPreferenceStore
{
    static readonly JsonSerializerOptions json = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly SafeFile file = new(path);
    bool isReadable = true;

    public IReadOnlyDictionary<string, string> Read()
    {
        try { return file.Read() is { } text ? JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? [] : []; }
        catch (Exception fault)
        {
            // What cannot be read today may be whole, so it must not be written over either.
            isReadable = false;
            Fail("Your saved game cannot be read, so you start anew and nothing is saved", fault);
            return new Dictionary<string, string>();
        }
    }

    public bool Write(IReadOnlyDictionary<string, string> all)
    {
        if (!isReadable) return false;
        try { file.Write(JsonSerializer.Serialize(all, json)); }
        catch (Exception fault)
        {
            Fail("Your game could not be saved. What was saved before is still there", fault);
            return false;
        }
        isFailureKnown = false;
        return true;
    }

    void Fail(string what, Exception why)
    {
        if (!isFailureKnown) Notices.Tell($"{what}. ({why.Message})");
        isFailureKnown = true;
    }
}
