namespace Kettlorum.Game.Menu;

/// <summary>Shows the version of the game and the player's account. Support asks players to read it out.</summary>
public sealed class UiLabelVersion : Component
{
    public bool ShowOnlyUserId;
    public bool ShowOnlyVersionAPP;

    Label txt = null!;

    /// <summary>
    /// How many times the text has been shown. Each click switches between the player's account and their system.
    /// </summary>
    int c_click;

    static string Version => $"v{Device.Version}";

    protected override void Created()
    {
        txt = Object.GetRequired<Label>();
        ShowText();
    }

    public void OnClick() => ShowText();

    void ShowText()
    {
        var user = AuthManager.instance.authUser;
        if (ShowOnlyUserId)
            txt.Text =
                user.UserId.Length > 0 ? user.UserId : LocalizationManager.instance.GetText("txt_ connect_to_id");
        else if (ShowOnlyVersionAPP)
            txt.Text = Version;
        else
        {
            txt.Text =
                c_click % 2 == 0 ? $"{user.UserId}\n{Markup.Escape(user.DisplayName)}\n{Version}" : Device.System;
            c_click++;
        }
    }

    public void CopyUserID()
    {
        if (AuthManager.instance.authUser.UserId is not { Length: > 0 } id)
            return;
        Clipboard.Current.Text = id;
        LoadingManager.instance.ShowToast("toast_copied", 1.5f);
    }
}
