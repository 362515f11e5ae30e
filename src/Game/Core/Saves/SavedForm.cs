using System.Globalization;
using System.Text.Json;

namespace Kettlorum.Game.Core;

/// <summary>
/// Holds the value of a <see cref="Saved{T}"/>, and converts it to the type that is stored in the save.
/// </summary>
abstract class SavedForm<T>
{
    internal abstract T Value { get; set; }
}

static class SavedForm
{
    internal static SavedForm<T> Of<T>(string id, T first)
        where T : notnull =>
        (SavedForm<T>)
            (object)(
                first switch
                {
                    int whole => new SavedForm<int, int>(id, whole, static value => value, static value => value),
                    float real => new SavedForm<float, float>(id, real, static value => value, static value => value),
                    string text => new SavedForm<string, string>(
                        id,
                        text,
                        static value => value,
                        static value => value
                    ),
                    bool flag => new SavedForm<bool, int>(
                        id,
                        flag,
                        GenericSaveManager.Number,
                        static number => number == 1
                    ),
                    Enum => new SavedForm<T, int>(
                        id,
                        first,
                        static value => Convert.ToInt32(value, CultureInfo.InvariantCulture),
                        static number => (T)Enum.ToObject(typeof(T), number)
                    ),
                    List<int> numbers => new SavedForm<List<int>, string>(
                        id,
                        numbers,
                        GenericSaveManager.Join,
                        static text => [.. GenericSaveManager.Numbers(text)]
                    ),
                    List<bool> flags => new SavedForm<List<bool>, string>(
                        id,
                        flags,
                        static flags => GenericSaveManager.Join(flags.Select(GenericSaveManager.Number)),
                        static text => [.. GenericSaveManager.Numbers(text).Select(static number => number > 0)]
                    ),
                    List<string> texts => new SavedForm<List<string>, string>(
                        id,
                        texts,
                        GenericSaveManager.Join,
                        static text => text.Length == 0 ? [] : [.. text.Split(',')]
                    ),
                    _ => new SavedForm<T, string>(id, first, JsonHelper.Write, text => ReadRecord(id, text, first)),
                }
            );

    static T ReadRecord<T>(string id, string text, T first)
        where T : notnull
    {
        try
        {
            if (text.Length > 0)
                return JsonHelper.ParseSaved<T>(text);
        }
        catch (JsonException exception)
        {
            Log.Warn($"The saved value '{id}' is damaged, so it's reset: {exception.Message}");
        }
        return JsonHelper.Parse<T>(JsonHelper.Write(first));
    }
}

/// <summary>
/// Compares its value with the entry in the save each time it's read, so it needs no notification after a load, a reset
/// or a cloud copy.
/// </summary>
/// <typeparam name="T">The type that the game uses.</typeparam>
/// <typeparam name="T_Entry">The type that is stored in the save.</typeparam>
sealed class SavedForm<T, T_Entry> : SavedForm<T>
    where T_Entry : notnull
{
    readonly Func<T, T_Entry> write;
    readonly Func<T_Entry, T> read;
    SaveTable<T_Entry>? table;
    SaveDTO<T_Entry> entry;

    /// <summary>
    /// The last value that was read. It's only converted when it's needed, because most values are never read during a
    /// session.
    /// </summary>
    T value = default!;

    /// <summary>The entry in the save that <see cref="value"/> was converted from.</summary>
    T_Entry savedValue = default!;
    bool isRead;

    internal SavedForm(string id, T first, Func<T, T_Entry> write, Func<T_Entry, T> read)
    {
        this.write = write;
        this.read = read;
        entry = new(id, write(first));
        if (id.Length > 0)
            GenericSaveManager.WhenCreated(saves => (table, entry) = saves.Register(entry));
    }

    internal override T Value
    {
        get
        {
            if (!isRead || !EqualityComparer<T_Entry>.Default.Equals(savedValue, entry.value))
            {
                value = read(entry.value);
                savedValue = entry.value;
                isRead = true;
            }
            return value;
        }
        set
        {
            savedValue = write(value);
            this.value = value;
            isRead = true;
            // Before the first load, writing would overwrite what was saved.
            if (table is { HasRead: true })
                table.Set(entry, savedValue);
            else
                entry.value = savedValue;
        }
    }
}
