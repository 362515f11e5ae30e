using System.Text.Json;

namespace Kettlorum.Game;

public static class JsonHelper
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true, ReadCommentHandling = JsonCommentHandling.Skip, RespectNullableAnnotations = true };

    public sealed class Wrapper<T>
    {
        public T[]? array;
    }

    /// <summary>Reads "[...]" or {"array": [...]}. Null when the text is neither.</summary>
    public static T[]? getJsonArray<T>(string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        var wrapped = json[0] == '[' ? $"{{ \"array\": {json}}}" : json;
        return Read<Wrapper<T>>(wrapped)?.array;
    }

    /// <summary>Null when the text is no such thing.</summary>
    public static T? Read<T>(string json) where T : class
    {
        try { return Parse<T>(json); }
        catch (JsonException) { return null; }
    }

    /// <summary>For whoever wants to know what is wrong with a text.</summary>
    public static T Parse<T>(string json) where T : notnull => JsonSerializer.Deserialize<T>(json, options) ?? throw new JsonException("There is nothing in it.");

    public static string Write<T>(T record) where T : notnull => JsonSerializer.Serialize(record, options);
}
