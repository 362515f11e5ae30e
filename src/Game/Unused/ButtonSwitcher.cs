namespace Kettlorum.Game.Unused;

/// <summary>Several buttons for one place, of which one is there.</summary>
public sealed class ButtonSwitcher
{
    readonly Dictionary<string, SceneObject> dict_buttons = [];

    public void Add(string id, SceneObject button) => dict_buttons.Add(id, button);

    /// <summary>Of an id that there is not, none is there.</summary>
    public void SwitchTo(string id)
    {
        foreach (var button in dict_buttons.Values)
            button.Active = false;
        dict_buttons.GetValueOrDefault(id)?.Active = true;
    }
}
