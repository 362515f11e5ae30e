namespace Kettlorum.Game.Unused;

/// <summary>Shows one of several buttons that share the same place.</summary>
public sealed class ButtonSwitcher
{
    readonly Dictionary<string, SceneObject> dict_buttons = [];

    public void Add(string id, SceneObject button) => dict_buttons.Add(id, button);

    /// <summary>
    /// Shows the button with this id and hides all others. If there is no such button, none is shown.
    /// </summary>
    public void SwitchTo(string id)
    {
        foreach (var button in dict_buttons.Values)
            button.Active = false;
        dict_buttons.GetValueOrDefault(id)?.Active = true;
    }
}
