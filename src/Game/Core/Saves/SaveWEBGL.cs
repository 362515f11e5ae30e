using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kettlorum.Game.Core;

/// <summary>
/// The whole saved game as one document, which is the format of every cloud copy. It's named after the browser version
/// of the game, for which it was made.
/// </summary>
public sealed class SaveWEBGL
{
    static readonly JsonSerializerOptions json = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    public IReadOnlyList<SaveStringDTO> saves_string
    {
        get;
        set => field = RemoveIncomplete(value);
    } = [];
    public IReadOnlyList<SaveFloatDTO> saves_float
    {
        get;
        set => field = RemoveIncomplete(value);
    } = [];
    public IReadOnlyList<SaveIntDTO> saves_int
    {
        get;
        set => field = RemoveIncomplete(value);
    } = [];

    public string Write() => JsonSerializer.Serialize(this, json);

    /// <summary>Parses a document. If the JSON is damaged, the document is empty.</summary>
    public static SaveWEBGL Read(string text)
    {
        // There is no cloud copy yet.
        if (text.Length == 0)
            return new();
        try
        {
            return JsonSerializer.Deserialize<SaveWEBGL>(text, json) ?? new();
        }
        catch (JsonException fault)
        {
            Log.Warn($"A cloud copy can't be parsed, so it's ignored: {fault.Message}");
            return new();
        }
    }

    /// <summary>Leaves out the entries that are incomplete because the document is damaged.</summary>
    static IReadOnlyList<SaveDTO<T>> RemoveIncomplete<T>(IEnumerable<SaveDTO<T>?>? entries) =>
        [.. (entries ?? []).OfType<SaveDTO<T>>().Where(static entry => entry is { id: not null, value: not null })];
}
