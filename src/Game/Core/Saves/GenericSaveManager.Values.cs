using System.Globalization;

namespace Kettlorum.Game.Core;

/// <summary>
/// What can be remembered, by its id: texts, reals and whole numbers. A flag is kept as 1 or 0, a list as a text with commas, so a text in a list
/// must have none. Ids that nobody has registered read as nothing, and writing them does nothing. Whoever owns a value declares a
/// <see cref="Saved{T}"/> instead; this is for those who look into the save from outside, as tests do.
/// </summary>
public abstract partial class GenericSaveManager
{
    public void RegisterData(string id, string default_value) => Register<string>(new(id, default_value));

    public void RegisterData(string id, float default_value) => Register<float>(new(id, default_value));

    public void RegisterData(string id, int default_value) => Register<int>(new(id, default_value));

    public void RegisterData(string id, bool default_value) => Register<int>(new(id, Number(default_value)));

    public void RegisterData(string id, IEnumerable<int> default_value) =>
        Register<string>(new(id, Join(default_value)));

    public void RegisterData(string id, IEnumerable<bool> default_value) =>
        Register<string>(new(id, Join(default_value.Select(Number))));

    public void RegisterData(string id, IEnumerable<string> default_value) =>
        Register<string>(new(id, Join(default_value)));

    public void SetData(string id, string value) => saves_string.Set(id, value);

    public void SetData(string id, float value) => saves_float.Set(id, value);

    public void SetData(string id, int value) => saves_int.Set(id, value);

    public void SetData(string id, bool value) => SetData(id, Number(value));

    public void SetData(string id, IEnumerable<int> value) => SetData(id, Join(value));

    public void SetData(string id, IEnumerable<bool> value) => SetData(id, Join(value.Select(Number)));

    public void SetData(string id, IEnumerable<string> value) => SetData(id, Join(value));

    public string GetDataString(string id) => saves_string.Get(id, "");

    public float GetDataFloat(string id) => saves_float.Get(id, 0);

    public int GetDataInt(string id) => saves_int.Get(id, 0);

    public bool GetDataBool(string id) => GetDataInt(id) == 1;

    public List<int> GetDataListInt(string id) => [.. Numbers(GetDataString(id))];

    public List<bool> GetDataListBool(string id) => [.. Numbers(GetDataString(id)).Select(static number => number > 0)];

    /// <summary>An empty list comes back as one empty text: the two look alike when they are joined.</summary>
    public List<string> GetDataListString(string id) => saves_string.Has(id) ? [.. GetDataString(id).Split(',')] : [];

    /// <returns>The entry that counts, and where it stands.</returns>
    internal (SaveTable<T> Table, SaveDTO<T> Entry) Register<T>(SaveDTO<T> declared)
    {
        var table =
            (object)saves_int as SaveTable<T>
            ?? (object)saves_string as SaveTable<T>
            ?? (SaveTable<T>)(object)saves_float;
        var entry = table.Register(declared);
        // Latecomers find what is saved, too. Else their first write would replace it.
        if (table.HasRead)
            table.Read(entry);
        return (table, entry);
    }

    /// <summary>An entry of any type, as a text. Null when it is as in a new game.</summary>
    internal string? Copy(string id) =>
        saves_string.Copy(id, static text => text)
        ?? saves_int.Copy(id, static number => $"{number}")
        ?? saves_float.Copy(id, static number => number.ToString("R", CultureInfo.InvariantCulture));

    /// <inheritdoc cref="Copy"/>
    internal void Paste(string id, string? value)
    {
        saves_string.Paste(id, value, static text => text);
        saves_int.Paste(id, value, static text => NumberUtils.TryParse(text, 0));
        saves_float.Paste(id, value, static text => NumberUtils.TryParse(text, 0f));
    }

    internal static int Number(bool flag) => flag ? 1 : 0;

    internal static string Join<T>(IEnumerable<T> items) => string.Join(',', items);

    /// <summary>What is no number counts as 0, so that the others keep their places.</summary>
    internal static IEnumerable<int> Numbers(string list) =>
        list.Length == 0 ? [] : list.Split(',').Select(static item => NumberUtils.TryParse(item, 0));
}
