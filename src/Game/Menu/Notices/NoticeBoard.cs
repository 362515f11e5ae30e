namespace Kettlorum.Game.Menu;

/// <summary>
/// Tells the player about problems with their computer. The notices appear in the game's own window, on top of
/// everything else, because not every system has message boxes, and some message boxes stay open after the game has
/// ended.
/// </summary>
public sealed class NoticeBoard : OnePerGame<NoticeBoard>
{
    /// <summary>The notice that is currently open, or null.</summary>
    SceneObject? openNotice;

    /// <summary>True while a notice covers the game.</summary>
    internal bool IsBusy => openNotice is not null;

    /// <summary>
    /// True if the game can't be played. Once the player has read all notices, the game's window closes.
    /// </summary>
    public bool IsLast { get; set; }

    internal static void CreateBoard(bool isLast)
    {
        SceneObject.Build(nameof(NoticeBoard), root => root.Add(new NoticeBoard { IsLast = isLast }));
        // The component that handles the Enter key doesn't exist yet if the game couldn't start.
        if (!EnterKey.Exists)
            SceneObject.Build(nameof(EnterKey), static root => root.Add(new EnterKey()));
    }

    protected override void InstanceCreated() => Object.Add(new SortGroup { SortOrder = InterfaceOrder.Notices });

    protected override void Step()
    {
        if (openNotice is not null)
            PauseDay(openNotice);
        else if (!IsLast && GenericLogic.Current is { IsRunning: true })
            return;
        else if (Notices.TakeNext() is { } notice)
            Show(notice);
        else if (IsLast)
            Window.Close();
    }

    /// <summary>
    /// Pauses the day while the player reads a notice, so that no guest loses patience. This is checked in each frame,
    /// because a day may start while the notice is open. When the scene changes, the pause must end, because the next
    /// scene would otherwise never appear.
    /// </summary>
    void PauseDay(SceneObject openNotice)
    {
        // Claims the back key again in each frame, because something behind the notice may have claimed it in the
        // meantime.
        Keys.HandleBack(
            this,
            () =>
            {
                if (!IgnoresEarlyKeys.IsUnread(openNotice))
                    CloseNotice();
            }
        );
        var isDayOpen = GenericLogic.Current is not null && CurtainManager.instance.State == UiCurtain.OPENED;
        if (!isDayOpen)
            openNotice.Get<PauseWhileOpen>()?.End();
        else if (openNotice.Get<PauseWhileOpen>() is null)
            openNotice.Add(new PauseWhileOpen());
    }

    void Show(Notice notice)
    {
        // A notice may appear before the managers have been created, or because creating them has failed.
        if (!LocalizationManager.Exists)
            SceneObject.Build(nameof(LocalizationManager), static root => root.Add(new LocalizationManager()));
        openNotice = Object.AddChild("notice", root => BuildNotice(root, notice));
    }

    void BuildNotice(SceneObject root, Notice notice)
    {
        root.Add<IgnoresEarlyKeys>();
        var panel = root.Popup(width: 600).Ribbon("notice_title");
        panel.Text(new(notice.Text), 22);
        if (notice.Details.Length > 0)
            panel.Well(well => well.Text($"{notice.Details}", 16));
        panel.Next(IsLast ? "exit_yes" : "ui_ok", CloseNotice, icon: "tick", height: 72).Named("read");
    }

    void CloseNotice()
    {
        Keys.StopHandlingBack(this);
        openNotice?.Destroy();
        openNotice = null;
    }
}
