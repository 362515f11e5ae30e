using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kettlorum.Game.Core;

/// <summary>
/// The whole game as one document, the form of every cloud copy. It is named after the browser edition that it was first made for.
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
        set => field = Whole(value);
    } = [];
    public IReadOnlyList<SaveFloatDTO> saves_float
    {
        get;
        set => field = Whole(value);
    } = [];
    public IReadOnlyList<SaveIntDTO> saves_int
    {
        get;
        set => field = Whole(value);
    } = [];

    public string Write() => JsonSerializer.Serialize(this, json);

    /// <summary>A text that is no such document holds nothing.</summary>
    public static SaveWEBGL Read(string text)
    {
        // Nobody has written one yet.
        if (text.Length == 0)
            return new();
        try
        {
            return JsonSerializer.Deserialize<SaveWEBGL>(text, json) ?? new();
        }
        catch (JsonException fault)
        {
            MyLogger.LogWarning($"A cloud copy cannot be read: {fault.Message}");
            return new();
        }
    }

    /// <summary>What a damaged document leaves out is left out.</summary>
    static IReadOnlyList<SaveDTO<T>> Whole<T>(IEnumerable<SaveDTO<T>?>? entries) =>
        [.. (entries ?? []).OfType<SaveDTO<T>>().Where(static entry => entry is { id: not null, value: not null })];
}
