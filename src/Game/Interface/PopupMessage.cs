namespace Kettlorum.Game;

/// <summary>A title, a text and a button. So far nobody has drawn it.</summary>
public sealed class PopupMessage : Component
{
    public void SetData(string loc_title, string loc_message, Action? callback) => callback?.Invoke();
}
