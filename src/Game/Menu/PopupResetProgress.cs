namespace Kettlorum.Game.Menu;

/// <summary>
/// Deletes the player's progress, on this computer and in the cloud. The player has to type a number first, so that
/// nobody does it by mistake.
/// </summary>
public sealed class PopupResetProgress : UiDialog
{
    Button confirm = null!;
    TextField confirm_input = null!;
    bool isConfirm;

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(560)
            .Ribbon("reset_title")
            .Close(() => OnClick("close"))
            .Picture("food/raw-eggs", 96)
            .Text(new("reset_caption", ("[0]", $"{GameConfig.CODE_CONFIRM_RESET_PROGRESS}")), 21)
            .Field("reset_hint", OnValueChange, mostCharacters: 10, width: 260)
            .Get(out confirm_input)
            .Button("reset_confirm", () => OnClick("reset"), Tone.Red, height: 72)
            .Named("reset")
            .Get(out confirm);
        OnValueChange(confirm_input.Text);
        Enter();
    }

    void OnValueChange(string value) =>
        confirm.Interactable = isConfirm = value == GameConfig.CODE_CONFIRM_RESET_PROGRESS;

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "reset" && isConfirm && HasConnection())
            Restart();
        else if (id == "close")
            Exit();
    }

    /// <summary>
    /// Returns true if the cloud can be reached. Its copy has to be deleted first, or the old progress would come back
    /// from there.
    /// </summary>
    static bool HasConnection()
    {
        if (ConnectionManager.instance.IsConnected)
            return true;
        PopupMessage.ShowError("bm_error_network");
        return false;
    }

    void Restart()
    {
        SaveManager.instance.onResetedData += OnRestart;
        LoadingManager.instance.ShowLoading();
        SaveManager.instance.ResetProgress();
    }

    void OnRestart(bool success, OperationStatus status)
    {
        SaveManager.instance.onResetedData -= OnRestart;
        LoadingManager.instance.HideLoading();
        if (success)
            GameManager.instance.GotoScene("BootRe");
        else
            PopupMessage.ShowError(
                new(
                    VS_SaveSystem.GetErrorCaption(
                        ConnectionManager.instance.IsConnected ? status.ErrorCode : "NetworkError"
                    )
                )
            );
    }
}
