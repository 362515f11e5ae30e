namespace Kettlorum.Game.Menu;

/// <summary>
/// Lets the player sign in with an email address and a password, while the automatic sign-in is still running. Players
/// who are already signed in can continue, sign out, or delete their account.
/// </summary>
public sealed class EmailLoginWindow : Component
{
    PopupCloudLogin? popup;
    Account? user;

    SceneObject waitingView = null!;
    SceneObject signedInView = null!;
    Label accountText = null!;
    MailForm manual_pop = null!;

    static IServer auth => ExternalServices.Current.Server;

    /// <summary>
    /// True while the player is entering an address and a password. If the automatic sign-in fails in the meantime, the
    /// error isn't shown until they close the form.
    /// </summary>
    public bool IsWriting => manual_pop.Object.Active;

    /// <summary>
    /// Builds the three views: waiting for the automatic sign-in, already signed in, and the form for an address and a
    /// password.
    /// </summary>
    protected override void Created()
    {
        waitingView = Object.AddChild(
            "waiting",
            root =>
                root.Popup(620)
                    .Ribbon("signin_title")
                    .Close(Close)
                    .Piece("house", CloudHouse.Width, CloudHouse.Height, CloudHouse.DrawRinging)
                    .Text("signin_waiting")
                    .Spinner()
                    .Button("signin_email", () => OnClick("email"), icon: "mail", height: 56)
                    .Named("btn_email")
        );
        signedInView = Object.AddChild(
            "known",
            root =>
                root.Popup(620)
                    .Ribbon("signin_known_title")
                    .Close(Close)
                    .Piece("house", CloudHouse.Width, CloudHouse.Height, CloudHouse.DrawOpen)
                    .Text("signin_known")
                    .Get(out accountText!)
                    .Row(choice =>
                        choice
                            .Next("signin_come_in", () => OnClick("login"), icon: "key", height: 72)
                            .Named("btn_auto_login")
                            .Button("signin_out", () => OnClick("logout"), height: 56)
                            .Named("btn_logout")
                            .Button("signin_delete", AskToDelete, Tone.Red, height: 56)
                            .Named("btn_delete")
                    )
        );
        manual_pop = SceneObject.Build<MailForm>(
            "letter",
            root => root.Add(new MailForm { Sent = OnManualClick, Closed = CloseLetter }),
            Object
        );
        RefreshOptions();
    }

    void Close() => popup?.OnClick("close");

    void CloseLetter()
    {
        ShowLoginSignup(false);
        popup?.OnLetterClosed();
    }

    /// <summary>Called when the popup's opening animation has ended.</summary>
    public void Entered(PopupCloudLogin popup)
    {
        this.popup = popup;
        RefreshOptions();
    }

    public void RefreshOptions()
    {
        ShowLoginSignup(false);
        if (auth.User is not { } account)
            return;
        var name = account.Address.Length > 0 ? account.Address : account.DisplayName;
        accountText.Text = $"{new Words("signin_known", ("[0]", $"{Markup.Escape(name)}"))}";
    }

    /// <summary>
    /// Shows the form or, if <paramref name="show"/> is false, the view that matches the player's account.
    /// </summary>
    public void ShowLoginSignup(bool show)
    {
        manual_pop.Object.Active = show;
        waitingView.Active = !show && auth.User is null;
        signedInView.Active = !show && auth.User is not null;
    }

    public void OnClick(string id)
    {
        switch (id)
        {
            case "email":
                ShowLoginSignup(true);
                break;
            case "login" when auth.User is { } account:
                CompleteSignIn(account);
                break;
            case "login":
                MyLogger.LogError("No user logged in");
                RefreshOptions();
                break;
            case "logout":
                AuthManager.instance.SignOut();
                RefreshOptions();
                break;
            case "delete" when auth.User is not null:
                StartRoutine(Delete());
                break;
        }
    }

    void AskToDelete() =>
        PopupManager.instance.ShowPopup<PopupConfirmAction>(
            PopupId.ConfirmAction,
            question => question.SetData("signin_delete_title", "signin_delete_text", () => OnClick("delete"))
        );

    IEnumerator<object?> Delete()
    {
        var deletion = auth.DeleteUser();
        yield return ServiceTimeout.WaitFor(deletion);
        if (deletion.IsCompletedSuccessfully)
        {
            MyLogger.Log("Deleted Account");
            AuthManager.instance.authUser.user = null;
            RefreshOptions();
        }
        else
            Log.Warn($"Couldn't delete account {deletion.Reason()}");
    }

    /// <param name="id">"login", or "signup" to create an account.</param>
    public void OnManualClick(string id) => StartRoutine(id == "signup" ? SignUp() : LogIn());

    /// <summary>Suggests a name for the player: the part of the email address in front of the @.</summary>
    static string SuggestName(string address) => address.IndexOf('@') is > 0 and var at ? address[..at] : "";

    IEnumerator<object?> LogIn()
    {
        var address = manual_pop.Address;
        var password = manual_pop.Password;
        yield return SignIn(address, password);
        yield return SetNameFromAddress(address);
        if (user is { } account)
            CompleteSignIn(account);
    }

    IEnumerator<object?> SignUp()
    {
        var address = manual_pop.Address;
        var password = manual_pop.Password;
        var created = auth.CreateUser(address, password);
        yield return ServiceTimeout.WaitFor(created);
        if (!TryStoreAccount(created))
            yield break;
        yield return SetNameFromAddress(address);
        if (user is null)
            yield break;
        // The server only sends the new name when the player signs in again.
        auth.SignOut();
        yield return SignIn(address, password);
        if (user is { } account)
            CompleteSignIn(account);
    }

    /// <summary>
    /// Names the account after the player's address, if it has another name. If that fails, signing in fails, too.
    /// </summary>
    IEnumerator<object?> SetNameFromAddress(string address)
    {
        if (user is null || SuggestName(address) is not { Length: > 0 } name || name == user.DisplayName)
            yield break;
        var renaming = auth.SetDisplayName(name);
        yield return ServiceTimeout.WaitFor(renaming);
        TryStoreAccount(renaming);
    }

    IEnumerator<object?> SignIn(string address, string password)
    {
        user = null;
        var signedIn = auth.SignIn(address, password);
        yield return ServiceTimeout.WaitFor(signedIn);
        TryStoreAccount(signedIn);
    }

    /// <summary>
    /// Stores the account from the server's answer. If there is none, shows that signing in has failed and returns
    /// false.
    /// </summary>
    bool TryStoreAccount(Task<Account> answer)
    {
        user = answer.IsCompletedSuccessfully ? answer.Result : null;
        if (user is not null)
            return true;
        Log.Warn($"Couldn't login: {answer.Reason()}");
        manual_pop.ShowError();
        return false;
    }

    void CompleteSignIn(Account account)
    {
        MyLogger.Log("Logged in");
        AuthManager.instance.authUser.user = user = account;
        manual_pop.Send();
        popup?.OnAuth(true, "");
    }
}
