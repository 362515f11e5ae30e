namespace Kettlorum.Game.Menu;

/// <summary>
/// The other way in, while the cloud looks for a key: a letter with an address and a password. Who is signed in already finds the door open, and
/// may also leave, or hand back the key for good.
/// </summary>
public sealed class EmailLoginWindow : Component
{
    PopupCloudLogin? popup;
    Account? user;

    SceneObject waiting = null!;
    SceneObject known = null!;
    Label owner = null!;
    MailForm manual_pop = null!;

    static IServer auth => OutsideWorld.Now.Server;

    /// <summary>The player is signing in by hand, so nobody else's answer matters.</summary>
    public bool IsWriting => manual_pop.Object.Active;

    /// <summary>Puts the popup together: the house with its door shut, the same with its door open, and the letter.</summary>
    protected override void Created()
    {
        waiting = Object.Child(
            "waiting",
            root =>
                root.Popup(620)
                    .Ribbon("signin_title")
                    .Close(Close)
                    .Piece("house", CloudHouse.Width, CloudHouse.Height, CloudHouse.Waits)
                    .Text("signin_waiting")
                    .Spinner()
                    .Button("signin_email", () => OnClick("email"), icon: "mail", height: 56)
                    .Named("btn_email")
        );
        known = Object.Child(
            "known",
            root =>
                root.Popup(620)
                    .Ribbon("signin_known_title")
                    .Close(Close)
                    .Piece("house", CloudHouse.Width, CloudHouse.Height, CloudHouse.IsOpen)
                    .Text("signin_known")
                    .Keep(out owner!)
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

    /// <summary>The popup is in sight.</summary>
    public void Entered(PopupCloudLogin popup)
    {
        this.popup = popup;
        RefreshOptions();
    }

    public void RefreshOptions()
    {
        ShowLoginSignup(false);
        if (auth.User is not { } somebody)
            return;
        var name = somebody.Address.Length > 0 ? somebody.Address : somebody.DisplayName;
        owner.Text = $"{new Words("signin_known", ("[0]", $"{Markup.Escape(name)}"))}";
    }

    /// <summary>The letter, or the house.</summary>
    public void ShowLoginSignup(bool show)
    {
        manual_pop.Object.Active = show;
        waiting.Active = !show && auth.User is null;
        known.Active = !show && auth.User is not null;
    }

    public void OnClick(string id)
    {
        switch (id)
        {
            case "email":
                ShowLoginSignup(true);
                break;
            case "login" when auth.User is { } somebody:
                ComeIn(somebody);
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
                Run(Delete());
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
        var gone = auth.DeleteUser();
        yield return Patience.For(gone);
        if (gone.IsCompletedSuccessfully)
        {
            MyLogger.Log("Deleted Account");
            AuthManager.instance.authUser.user = null;
            RefreshOptions();
        }
        else
            MyLogger.LogError($"Couldn't delete account: {gone.Reason()}");
    }

    /// <param name="id">"login", or "signup" for who is new.</param>
    public void OnManualClick(string id) => Run(id == "signup" ? SignUp() : LogIn());

    /// <summary>What stands before the sign in an address is what friends call somebody.</summary>
    static string NameIn(string address) => address.IndexOf('@') is > 0 and var at ? address[..at] : "";

    IEnumerator<object?> LogIn()
    {
        var address = manual_pop.Address;
        var password = manual_pop.Password;
        yield return SignIn(address, password);
        yield return CallBy(address);
        if (user is { } somebody)
            ComeIn(somebody);
    }

    IEnumerator<object?> SignUp()
    {
        var address = manual_pop.Address;
        var password = manual_pop.Password;
        var created = auth.CreateUser(address, password);
        yield return Patience.For(created);
        if (!Take(created))
            yield break;
        yield return CallBy(address);
        if (user is null)
            yield break;
        // Only who signs in afterwards is told by his name.
        auth.SignOut();
        yield return SignIn(address, password);
        if (user is { } somebody)
            ComeIn(somebody);
    }

    /// <summary>Gives whom the server knows the name that his address tells. When that fails there is nobody.</summary>
    IEnumerator<object?> CallBy(string address)
    {
        if (user is null || NameIn(address) is not { Length: > 0 } name || name == user.DisplayName)
            yield break;
        var named = auth.SetDisplayName(name);
        yield return Patience.For(named);
        Take(named);
    }

    IEnumerator<object?> SignIn(string address, string password)
    {
        user = null;
        var signedIn = auth.SignIn(address, password);
        yield return Patience.For(signedIn);
        Take(signedIn);
    }

    /// <summary>Keeps whom the server has answered with, or tells why there is nobody.</summary>
    bool Take(Task<Account> answer)
    {
        user = answer.IsCompletedSuccessfully ? answer.Result : null;
        if (user is not null)
            return true;
        MyLogger.LogWarning($"Couldn't login: {answer.Reason()}");
        manual_pop.Refuse();
        return false;
    }

    void ComeIn(Account somebody)
    {
        MyLogger.Log("Logged in");
        AuthManager.instance.authUser.user = user = somebody;
        manual_pop.Send();
        popup?.OnAuth(true, "");
    }
}
