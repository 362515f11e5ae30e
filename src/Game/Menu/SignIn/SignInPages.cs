namespace Kettlorum.Game.Menu;

/// <summary>Screenshots for the developers' picture book: the popups for signing in.</summary>
sealed class SignInPages : Pages
{
    public SignInPages()
    {
        Door("signin-waiting", PopupId.CloudLogin, SimulatedResponse.NeverAnswers);
        Door("signin-failed", PopupId.CloudLogin, SimulatedResponse.Refuses);
        Door("signin-choose", PopupId.LoginChoose);
        Door("signin-known", PopupId.CloudLogin, SimulatedResponse.NeverAnswers, isKnown: true);
        Door(
            "signin-letter",
            PopupId.CloudLogin,
            SimulatedResponse.NeverAnswers,
            static game =>
            {
                Scenes.Find<EmailLoginWindow>()!.OnClick("email");
                game.Play(.5f);
            }
        );
        Door(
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

    void Door(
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
