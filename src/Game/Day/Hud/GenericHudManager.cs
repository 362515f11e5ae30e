namespace Kettlorum.Game.Day;

/// <summary>What every HUD can do: show a word or a window across the screen, by its name.</summary>
public abstract class GenericHudManager : Component
{
    const string GiftMessage = "msg-gift-recipe";

    /// <param name="name">What the level calls it.</param>
    /// <param name="fab">Takes itself away when it is over.</param>
    public sealed record HudMessageDTO(string name, Template fab);

    readonly Dictionary<string, Template> dict_messages = [];

    public HudMessageDTO[] fab_messages = [];

    /// <summary>The latest, even when it is over.</summary>
    public SceneObject? o_message { get; private set; }

    /// <summary>To be called when the HUD is created.</summary>
    public void Init()
    {
        foreach (var (name, fab) in fab_messages)
            dict_messages.Add(name, fab);
    }

    /// <summary>What there is no message of shows nothing.</summary>
    public void ShowMessage(string name)
    {
        if (!dict_messages.TryGetValue(name, out var fab))
            return;
        SendWordOff();
        o_message = Object.Child($"msg-{name}", fab);
    }

    /// <summary>Something else is to be read.</summary>
    internal void SendWordOff()
    {
        if (o_message is { IsGone: false })
            o_message.Get<WordMessage>()?.MakeWay();
    }

    /// <summary>The player looks at what the day brings him. The day waits until he has closed it.</summary>
    public bool IsGiftShowing() => o_message is { IsGone: false, Name: GiftMessage };

    /// <summary>The player takes the game up again. He finds a pause, so that nobody is thrown back into the rush.</summary>
    private protected static void WelcomeBack()
    {
        if (PopupManager.instance.HasWindows || CurtainManager.instance.State != UiCurtain.OPENED)
            return;
        PopupManager.instance.ShowPopup<PopupSettingsGame>(PopupId.SettingsGame, static pause => pause.HideQuit());
    }
}
