namespace Kettlorum.Game.Interface;

/// <summary>A message box: a title, a text and a button.</summary>
public sealed class PopupMessage : UiDialog
{
    Words title;
    Words caption;
    bool updateAppOnClick;
    Action? onOk;

    internal const float SceneWidth = 556;
    internal const float SceneHeight = 212;

    /// <summary>An illustration above the text, if there is one.</summary>
    public Template? Scene { get; set; }

    /// <summary>Tells the player that something has gone wrong.</summary>
    /// <param name="reason">What has gone wrong.</param>
    /// <param name="pause">If true, the game pauses while the message is open.</param>
    /// <param name="updateApp">
    /// If true, the button leads to the store, because a newer version of the game would help.
    /// </param>
    /// <param name="then">Called when the message has closed.</param>
    internal static void ShowError(Words reason, bool pause = false, bool updateApp = false, Action? then = null) =>
        PopupManager.instance.ShowPopup<PopupMessage>(
            PopupId.Message,
            popup => popup.SetData("error_title", reason, pause, updateApp, then)
        );

    /// <param name="loc_title">The identifier of the title's text.</param>
    /// <param name="loc_message">The message itself.</param>
    /// <param name="pause">If true, the game pauses while the message is open.</param>
    /// <param name="updateAppOnClick">
    /// If true, the button leads to the store, where the player can get a newer version.
    /// </param>
    /// <param name="callback">Called when the message has closed.</param>
    public void SetData(
        string loc_title,
        Words loc_message,
        bool pause = false,
        bool updateAppOnClick = false,
        Action? callback = null
    )
    {
        title = new(loc_title);
        caption = loc_message;
        this.updateAppOnClick = updateAppOnClick;
        onOk = callback ?? onOk;
        if (pause)
            Object.Add(new PauseWhileOpen());
    }

    protected override void Started()
    {
        base.Started();
        Box panel = Object.Popup(Scene is null ? 488 : 620).Ribbon(title);
        if (Scene is not null)
            panel.Piece("scene", SceneWidth, SceneHeight, Scene);
        panel
            .Text(caption, 22)
            .Next("ui_ok", () => OnClick("ok"), icon: "tick", height: 72)
            .PressableAtOnce()
            .Named("ok");
        SoundManager.instance.PlayFx("ui-popup-open");
        Enter();
    }

    protected override void OnClosed(string click)
    {
        if (updateAppOnClick)
            NavigationManager.instance.RateApp();
        onOk?.Invoke();
    }
}
