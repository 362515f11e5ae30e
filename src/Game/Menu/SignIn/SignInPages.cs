namespace Kettlorum.Game.Menu;

/// <summary>Picture book pages of the popups for signing in.</summary>
sealed class SignInPages : Pages
{
    public SignInPages()
    {
        Door("signin-waiting", PopupId.CloudLogin, Mood.NeverAnswers);
        Door("signin-failed", PopupId.CloudLogin, Mood.Refuses);
        Door("signin-choose", PopupId.LoginChoose);
        Door("signin-known", PopupId.CloudLogin, Mood.NeverAnswers, isKnown: true);
        Door(
            "signin-letter",
            PopupId.CloudLogin,
            Mood.NeverAnswers,
            static game =>
            {
                Scenes.Find<EmailLoginWindow>()!.OnClick("email");
                game.Play(.5f);
            }
        );
        Door(
            "signin-letter-refused",
            PopupId.CloudLogin,
            Mood.NeverAnswers,
            static game =>
            {
                Scenes.Find<EmailLoginWindow>()!.OnClick("email");
                game.Play(.5f);
                ((LocalServer)ExternalServices.Current.Server).Mood = Mood.Answers;
                Scenes.Find("address")!.Need<TextField>().Text = "matteo@cloud.test";
                Scenes.Find("password")!.Need<TextField>().Text = "breakfast";
                Scenes.Find<EmailLoginWindow>()!.OnManualClick("login");
                game.Play(.5f);
            }
        );
    }

    void Door(
        string name,
        PopupId id,
        Mood server = Mood.Answers,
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
                ((LocalServer)ExternalServices.Current.Server).Mood = server;
                PopupManager.instance.ShowPopup(id);
            },
            seconds: 1.5f,
            play
        );
}
