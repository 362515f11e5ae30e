namespace Kettlorum.Game.Menu;

/// <summary>
/// Tells the player what he should know about his machine, over everything else and in the game's own window: not every system has message
/// boxes, and some outlive the game.
/// </summary>
public sealed class NoticeBoard : OnePerGame<NoticeBoard>
{
    /// <summary>What he reads now.</summary>
    SceneObject? sheet;

    /// <summary>Something lies over all that the game shows.</summary>
    internal bool IsBusy => sheet is not null;

    /// <summary>Nothing is left to play: when all is read, the window closes.</summary>
    public bool IsLast { get; set; }

    internal static void Hang(bool isLast)
    {
        SceneObject.Build(nameof(NoticeBoard), root => root.Add(new NoticeBoard { IsLast = isLast }));
        // Where nobody can play, nobody has hired him.
        if (!EnterKey.Exists)
            SceneObject.Build(nameof(EnterKey), static root => root.Add(new EnterKey()));
    }

    protected override void FirstCreated() => Object.Add(new SortGroup { SortOrder = InterfaceOrder.Notices });

    protected override void Step()
    {
        if (sheet is not null)
            HoldDay(sheet);
        else if (!IsLast && GenericLogic.Current is { IsRunning: true })
            return;
        else if (Notices.Take() is { } notice)
            Show(notice);
        else if (IsLast)
            Window.Close();
    }

    /// <summary>
    /// No guest shall lose his patience while somebody reads. The day may have opened since, but a curtain that closes must not be held: the next scene
    /// comes behind it.
    /// </summary>
    void HoldDay(SceneObject sheet)
    {
        // Whatever has asked for the key meanwhile lies below.
        Keys.TakeBack(
            this,
            () =>
            {
                if (!ComesOnce.IsUnread(sheet))
                    TakeDown();
            }
        );
        var isDayOpen = GenericLogic.Current is not null && CurtainManager.instance.State == UiCurtain.OPENED;
        if (!isDayOpen)
            sheet.Get<Standstill>()?.End();
        else if (sheet.Get<Standstill>() is null)
            sheet.Add(new Standstill());
    }

    void Show(Notice notice)
    {
        // The managers may be what is broken, or nobody has called them.
        if (!LocalizationManager.Exists)
            SceneObject.Build(nameof(LocalizationManager), static texts => texts.Add(new LocalizationManager()));
        sheet = Object.Child("notice", root => Write(root, notice));
    }

    void Write(SceneObject root, Notice notice)
    {
        root.Add<ComesOnce>();
        var panel = root.Popup(width: 600).Ribbon("notice_title");
        panel.Text(new(notice.Text), 22);
        if (notice.Details.Length > 0)
            panel.Well(well => well.Text($"{notice.Details}", 16));
        panel.Next(IsLast ? "exit_yes" : "ui_ok", TakeDown, icon: "tick", height: 72).Named("read");
    }

    void TakeDown()
    {
        Keys.LeaveBack(this);
        sheet?.Destroy();
        sheet = null;
    }
}
