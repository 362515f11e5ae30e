namespace Kettlorum.Game.Core;

/// <summary>
/// A value that is saved. Declare it where it belongs, with its id in the save and its value in a new game, and use its
/// <see cref="Value"/>:
/// <code>
/// readonly Saved&lt;int&gt; visits = new("visits", 0);
/// visits.Value++;
/// </code>
/// It registers itself, is read by every load, and keeps each change. <see cref="GenericSaveManager.Save"/> writes the
/// changes to the disk. The value can be an int, a float, a bool, a string, an enum, a list of ints, bools or strings,
/// or any class of your own, which is saved as JSON. If it's damaged in the save, that is logged and the value is that
/// of a new game. Only objects that exist from the first scene to the last may declare one, such as managers and their
/// parts. Others would be missing when the cloud copy is written. To react to a load, use <see
/// cref="GenericSaveManager.RegisterOnLoadData"/>.
/// </summary>
/// <param name="id">
/// The id in the save. If it's empty, the value is never saved, which is meant for the data of another player.
/// </param>
/// <param name="first">The value in a new game.</param>
public sealed class Saved<T>(string id, T first)
    where T : notnull
{
    readonly SavedForm<T> form = SavedForm.Of(id, first);

    public string Id => id;
    public T Value
    {
        get => form.Value;
        set => form.Value = value;
    }

    /// <summary>
    /// Changes the contents of a list or an object, and saves them. Contents that are changed in any other way are
    /// lost.
    /// </summary>
    public void Change(Action<T> change)
    {
        var value = Value;
        change(value);
        Value = value;
    }
}
