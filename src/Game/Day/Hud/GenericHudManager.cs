namespace Kettlorum.Game.Day;

/// <summary>The base of all HUDs. It can show a message or a window across the screen, by name.</summary>
public abstract class GenericHudManager : Component
{
    const string GiftMessage = "msg-gift-recipe";

    /// <param name="name">The name by which the level requests the message.</param>
    /// <param name="fab">The template of the message, which must remove itself when it is over.</param>
    public sealed record HudMessageDTO(string name, Template fab);

    readonly Dictionary<string, Template> dict_messages = [];

    public HudMessageDTO[] fab_messages = [];

    /// <summary>The latest message, even if it is already over.</summary>
    public SceneObject? o_message { get; private set; }

    /// <summary>
    /// Makes the messages available to <see cref="ShowMessage"/>. Must be called when the HUD is created.
    /// </summary>
    public void Init()
    {
        foreach (var (name, fab) in fab_messages)
            dict_messages.Add(name, fab);
    }

    /// <summary>Shows a message. Does nothing if there is no message with this name.</summary>
    public void ShowMessage(string name)
    {
        if (!dict_messages.TryGetValue(name, out var fab))
            return;
        DismissMessage();
        o_message = Object.AddChild($"msg-{name}", fab);
    }

    /// <summary>Removes the current message to make room for another one.</summary>
    internal void DismissMessage()
    {
        if (o_message is { IsDestroyed: false })
            o_message.Get<WordMessage>()?.FadeOutEarly();
    }

    /// <summary>
    /// Returns true while the player is looking at the gift of the day. The day doesn't start
    /// until they have closed it.
    /// </summary>
    public bool IsGiftShowing() => o_message is { IsDestroyed: false, Name: GiftMessage };

    /// <summary>
    /// Opens the pause menu for a player who is away or has just come back, so that they aren't
    /// thrown back into the rush.
    /// </summary>
    private protected static void OpenPauseMenu()
    {
        if (PopupManager.instance.HasWindows || CurtainManager.instance.State != UiCurtain.OPENED)
            return;
        PopupManager.instance.ShowPopup<PopupSettingsGame>(PopupId.SettingsGame, static pause => pause.HideQuit());
    }
}
