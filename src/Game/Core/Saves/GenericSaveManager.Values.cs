using System.Globalization;

namespace Kettlorum.Game.Core;

/// <summary>
/// Access to saved values by id: strings, floats and integers. Flags are stored as 1 or 0. Lists are stored as
/// comma-separated strings, so the strings in a list can't contain commas. Ids that haven't been registered are read as
/// empty, and writing to them does nothing. To save a value, declare a <see cref="Saved{T}"/> instead. These methods
/// are for code that looks into the save from outside, such as tests.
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

    /// <summary>
    /// Returns a list of strings. An empty list comes back with one empty string in it, because both are stored alike.
    /// </summary>
    public List<string> GetDataListString(string id) => saves_string.Has(id) ? [.. GetDataString(id).Split(',')] : [];

    /// <returns>
    /// The entry to use from now on, and the table that contains it. If the id is known already, it's the existing
    /// entry.
    /// </returns>
    internal (SaveTable<T> Table, SaveDTO<T> Entry) Register<T>(SaveDTO<T> declared)
    {
        var table =
            (object)saves_int as SaveTable<T>
            ?? (object)saves_string as SaveTable<T>
            ?? (SaveTable<T>)(object)saves_float;
        var entry = table.Register(declared);
        // A value that is registered after a load still gets what was saved. Otherwise its first change would overwrite
        // that.
        if (table.HasRead)
            table.Read(entry);
        return (table, entry);
    }

    /// <summary>Returns a value of any type as a string, or null if it's the same as in a new game.</summary>
    internal string? Copy(string id) =>
        saves_string.Copy(id, static text => text)
        ?? saves_int.Copy(id, static number => $"{number}")
        ?? saves_float.Copy(id, static number => number.ToString("R", CultureInfo.InvariantCulture));

    /// <summary>
    /// Sets a value to what <see cref="Copy"/> has returned. Null resets it to the value in a new game.
    /// </summary>
    internal void Paste(string id, string? value)
    {
        saves_string.Paste(id, value, static text => text);
        saves_int.Paste(id, value, static text => NumberUtils.TryParse(text, 0));
        saves_float.Paste(id, value, static text => NumberUtils.TryParse(text, 0f));
    }

    internal static int Number(bool flag) => flag ? 1 : 0;

    internal static string Join<T>(IEnumerable<T> items) => string.Join(',', items);

    /// <summary>
    /// Reads the numbers in a list. Anything else counts as 0, so that the numbers after it keep their places.
    /// </summary>
    internal static IEnumerable<int> Numbers(string list) =>
        list.Length == 0 ? [] : list.Split(',').Select(static item => NumberUtils.TryParse(item, 0));
}
