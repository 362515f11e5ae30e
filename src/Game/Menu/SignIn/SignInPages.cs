namespace Kettlorum.Game.Menu;

/// <summary>Screenshots for the developers' picture book: the popups for signing in.</summary>
sealed class SignInPages : Pages
{
    public SignInPages()
    {
        SignInPage("signin-waiting", PopupId.CloudLogin, SimulatedResponse.NeverAnswers);
        SignInPage("signin-failed", PopupId.CloudLogin, SimulatedResponse.Refuses);
        SignInPage("signin-choose", PopupId.LoginChoose);
        SignInPage("signin-known", PopupId.CloudLogin, SimulatedResponse.NeverAnswers, isKnown: true);
        SignInPage(
            "signin-letter",
            PopupId.CloudLogin,
            SimulatedResponse.NeverAnswers,
            static game =>
            {
                Scenes.Find<EmailLoginWindow>()!.OnClick("email");
                game.Play(.5f);
            }
        );
        SignInPage(
            "signin-letter-refused",
            PopupId.CloudLogin,
            SimulatedResponse.NeverAnswers,
            static game =>
            {
                Scenes.Find<EmailLoginWindow>()!.OnClick("email");
                game.Play(.5f);
                ((LocalServer)ExternalServices.Current.Server).ResponseMode = SimulatedResponse.Answers;
                Scenes.Find("address")!.GetRequired<TextField>().Text = "matteo@cloud.test";
                Scenes.Find("password")!.GetRequired<TextField>().Text = "breakfast";
                Scenes.Find<EmailLoginWindow>()!.OnManualClick("login");
                game.Play(.5f);
            }
        );
    }

    void SignInPage(
        string name,
        PopupId id,
        SimulatedResponse server = SimulatedResponse.Answers,
        Action<TestGame>? play = null,
        bool isKnown = false
    ) =>
        Page(
            name,
            () =>
            {
                Opening.Begin();
                Scenes.Load("StageMap");
                PopupManager.instance.OnAddressableInit(static () => { });
                if (isKnown)
                    ExternalServices.Current.Server.CreateUser("matteo@cloud.test", "breakfast");
                ((LocalServer)ExternalServices.Current.Server).ResponseMode = server;
                PopupManager.instance.ShowPopup(id);
            },
            seconds: 1.5f,
            play
        );
}
