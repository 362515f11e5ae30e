namespace Kettlorum.Game;

/// <summary>Several buttons for one place, of which one is there.</summary>
public sealed class ButtonSwitcher
{
    public sealed record ButtonDTO(string id, SceneObject button);

    readonly List<ButtonDTO> buttons = [];
    readonly Dictionary<string, int> dict_buttons = [];

    public void Add(string id, SceneObject button)
    {
        dict_buttons.Add(id, buttons.Count);
        buttons.Add(new(id, button));
    }

    /// <summary>Of an id that there is not, none is there.</summary>
    public void SwitchTo(string id)
    {
        foreach (var (_, button) in buttons) button.Active = false;
        if (dict_buttons.TryGetValue(id, out var i)) buttons[i].button.Active = true;
    }
}
