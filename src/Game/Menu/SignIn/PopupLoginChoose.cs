namespace Kettlorum.Game.Menu;

/// <summary>Asks the player which service to sign in with.</summary>
public sealed class PopupLoginChoose : UiPopup
{
    internal const string UserCancelled = nameof(UserCancelled);

    /// <summary>
    /// Raised when the player has signed in, has failed to, or has closed the popup. Receives whether they are signed
    /// in, and the name of the error.
    /// </summary>
    public event Action<bool, string>? onAuth;

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(620)
            .Ribbon("signin_choose_title")
            .Close(() => OnClick("close"))
            .Piece("house", CloudHouse.Width, CloudHouse.Height, CloudHouse.DrawShut)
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
        // Prevents a second click, because the event must be raised only once for each choice.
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
