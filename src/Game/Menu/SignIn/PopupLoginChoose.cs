namespace Kettlorum.Game.Menu;

/// <summary>Asks who shall vouch for the player.</summary>
public sealed class PopupLoginChoose : UiPopup
{
    internal const string UserCancelled = nameof(UserCancelled);

    /// <summary>Whether somebody did, and the name of what went wrong.</summary>
    public event Action<bool, string>? onAuth;

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(620)
            .Ribbon("signin_choose_title")
            .Close(() => OnClick("close"))
            .Piece("house", CloudHouse.Width, CloudHouse.Height, CloudHouse.IsShut)
            .Text("signin_choose")
            .Row(choice =>
                choice
                    .Button("signin_friend", () => OnClick("social"), icon: "customer")
                    .Named("social")
                    .Button("deco_not_now", () => OnClick("close"), Tone.Quiet)
                    .Named("not-now")
            );
        Enter();
    }

    public override void OnClick(string id)
    {
        // One choice, one answer.
        cg.Interactable = false;
        if (id == "social")
        {
            LoadingManager.instance.ShowLoading();
            LoginController.ChooseAuth(
                AuthModule.ModId.Social,
                (success, errorCode) =>
                {
                    LoadingManager.instance.HideLoading();
                    OnAuth(success, errorCode);
                }
            );
        }
        else if (id == "close")
            OnAuth(false, UserCancelled);
    }

    void OnAuth(bool success, string errorCode)
    {
        Exit();
        onAuth?.Invoke(success, errorCode);
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITED)
            ByeBye();
    }
}
