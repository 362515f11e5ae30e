namespace Kettlorum.Game.Core;

/// <summary>
/// One thing that the game remembers. Declare it where it belongs, with the id that saves know it by and what it is in a new game, and use its
/// <see cref="Value"/>:
/// <code>
/// readonly Saved&lt;int&gt; visits = new("visits", 0);
/// visits.Value++;
/// </code>
/// It registers itself, is read with every load, and writes each change; <see cref="GenericSaveManager.Save"/> makes changes safe. It may be a
/// whole number, a real, a flag, a text, a name of an enumeration, a list of whole numbers, flags or texts, or any class of your own, which lies in the
/// save as JSON. What is damaged there is named in the log and counts as new. Only what lives from the first scene to the last may declare one,
/// such as a manager and its parts: nobody else is there when the copy for the cloud is written. Who must act on what was loaded asks
/// <see cref="GenericSaveManager.RegisterOnLoadData"/>.
/// </summary>
/// <param name="id">Without one it is never saved, as what belongs to another player.</param>
/// <param name="first">What it is in a new game.</param>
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

    /// <summary>For a list or a class: changes what is in it, and writes it. A change without this one is forgotten.</summary>
    public void Change(Action<T> change)
    {
        var value = Value;
        change(value);
        Value = value;
    }
}
