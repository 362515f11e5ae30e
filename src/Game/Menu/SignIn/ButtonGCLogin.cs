namespace Kettlorum.Game.Menu;

/// <summary>The button that starts saving to the cloud. It's hidden if the player is already signed in.</summary>
public sealed class ButtonGCLogin : Component
{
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
        // Any other error will probably be gone at the next attempt, so it isn't shown.
        if (error != nameof(OperationStatus.ECode.GameCenterManual))
            return;
        PopupMessage.ShowError(new(VS_SaveSystem.GetErrorCaption(error)));
    }

    void CloseAuth()
    {
        LoadingManager.instance.HideLoading();
        if (!IsDestroyed)
            RefreshButtons();
    }
}
