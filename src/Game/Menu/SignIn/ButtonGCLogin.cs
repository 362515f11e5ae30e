namespace Kettlorum.Game.Menu;

/// <summary>Keeps the game safe beyond this machine. When it is safe already, there is no button.</summary>
public sealed class ButtonGCLogin : Component
{
    /// <summary>Seen while there is something to do.</summary>
    public required SceneObject buttonConnect;

    protected override void Created() => RefreshButtons();

    public void RefreshButtons()
    {
        var isSafe = LoginController.IsLogged();
        buttonConnect.Active = !isSafe;
        if (isSafe)
            ReminderRemindMe.SetVisto(ReminderRemindMe.ReminderId.SaveOnCloud);
    }

    public void OnClick()
    {
        LoadingManager.instance.ShowLoading();
        LoginController.ManualLogin(_ => LoginController.ManualAuth(OnAuth));
        ReminderRemindMe.SetVisto(ReminderRemindMe.ReminderId.SaveOnCloud);
    }

    void OnAuth(bool success, string error)
    {
        if (success)
        {
            SaveManager.instance.SyncData((_, _, _) => CloseAuth());
            return;
        }
        CloseAuth();
        // Anything else mends itself the next time.
        if (error != nameof(OperationStatus.ECode.GameCenterManual))
            return;
        PopupMessage.Apologize(new(VS_SaveSystem.GetErrorCaption(error)));
    }

    void CloseAuth()
    {
        LoadingManager.instance.HideLoading();
        if (!IsGone)
            RefreshButtons();
    }
}
