using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Kettlorum.Game.Core;

/// <summary>
/// Named values that are passed along with something, such as a tap, a purchase or a mission. Floats, strings and
/// integers are stored separately, so the same name can occur in all three.
/// </summary>
public sealed class Parameters : IJsonOnSerializing, IJsonOnDeserialized
{
    OrderedDictionary<string, float> dict_float = [];
    OrderedDictionary<string, string> dict_string = [];
    OrderedDictionary<string, int> dict_int = [];

    // The format in saves and content files: for each type, a list of names and a list of values.
    [JsonInclude]
    List<string>? dict_float_key;

    [JsonInclude]
    List<string>? dict_string_key;

    [JsonInclude]
    List<string>? dict_int_key;

    [JsonInclude]
    List<float>? dict_float_value;

    [JsonInclude]
    List<string>? dict_string_value;

    [JsonInclude]
    List<int>? dict_int_value;

    [JsonIgnore]
    public IReadOnlyDictionary<string, float> DictFloats => dict_float;

    [JsonIgnore]
    public IReadOnlyDictionary<string, string> DictStrings => dict_string;

    [JsonIgnore]
    public IReadOnlyDictionary<string, int> DictInts => dict_int;

    public Parameters AddFloat(string name, float value)
    {
        dict_float.Add(name, value);
        return this;
    }

    public Parameters AddString(string name, string value)
    {
        dict_string.Add(name, value);
        return this;
    }

    public Parameters AddInt(string name, int value)
    {
        dict_int.Add(name, value);
        return this;
    }

    public float GetFloat(string name, float default_value = 0) => dict_float.GetValueOrDefault(name, default_value);

    public string GetString(string name, string default_value = "") =>
        dict_string.GetValueOrDefault(name, default_value);

    public int GetInt(string name, int default_value = 0) => dict_int.GetValueOrDefault(name, default_value);

    public bool HasFloat(string name) => dict_float.ContainsKey(name);

    public bool HasString(string name) => dict_string.ContainsKey(name);

    public bool HasInt(string name) => dict_int.ContainsKey(name);

    /// <summary>
    /// Returns a value of any type as a string, to be used as a part of a name. The string is empty if there is no such
    /// value.
    /// </summary>
    internal string GetAsText(string name) =>
        HasString(name) ? GetString(name)
        : HasInt(name) ? $"{GetInt(name)}"
        : HasFloat(name) ? Numbers.Text(GetFloat(name))
        : "";

    public void OnBeforeSerialize()
    {
        dict_float_key = [.. dict_float.Keys];
        dict_float_value = [.. dict_float.Values];
        dict_string_key = [.. dict_string.Keys];
        dict_string_value = [.. dict_string.Values];
        dict_int_key = [.. dict_int.Keys];
        dict_int_value = [.. dict_int.Values];
    }

    public void OnAfterDeserialize()
    {
        dict_float = Join(dict_float_key, dict_float_value) ?? dict_float;
        dict_string = Join(dict_string_key, dict_string_value) ?? dict_string;
        dict_int = Join(dict_int_key, dict_int_value) ?? dict_int;
    }

    void IJsonOnSerializing.OnSerializing() => OnBeforeSerialize();

    void IJsonOnDeserialized.OnDeserialized() => OnAfterDeserialize();

    /// <summary>Returns null if the two lists don't match. Values of the other types can still be used.</summary>
    static OrderedDictionary<string, T>? Join<T>(List<string>? names, List<T>? values) =>
        names is null || values is null || names.Count != values.Count
            ? null
            : new(names.Zip(values, KeyValuePair.Create));

    /// <summary>Returns the JSON that is saved.</summary>
    public override string ToString() => JsonSerializer.Serialize(this);

    /// <summary>Returns all values in one line, for the log.</summary>
    public string ToStringDebug()
    {
        var line = new StringBuilder();
        foreach (var (name, value) in dict_float)
            line.Append($"({name}:{Numbers.Text(value)}), ");
        foreach (var (name, value) in dict_string)
            line.Append($"({name}:{value}), ");
        foreach (var (name, value) in dict_int)
            line.Append($"({name}:{value}), ");
        return line.ToString();
    }
}
