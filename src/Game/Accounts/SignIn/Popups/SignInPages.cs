/*
 * Registers pages that each load the map, give the local server a mood and open a sign-in popup on
 * top.
 */
namespace Kettlorum.Game;

/// <summary>At the cloud's door, over the map.</summary>
sealed class SignInPages : Pages
{
    public SignInPages()
    {
        Door("signin-waiting", PopupId.CloudLogin, Mood.KeepsSilent);
        Door("signin-failed", PopupId.CloudLogin, Mood.Refuses);
        Door("signin-choose", PopupId.LoginChoose);
    }

    void Door(string name, PopupId id, Mood server = Mood.Answers, Action<TestGame>? play = null) => Page(name, () =>
    {
        Opening.Begin();
        Scenes.Load("StageMap");
        PopupManager.instance.OnAddressableInit(static () => { });
        ((LocalServer)OutsideWorld.Now.Server).Mood = server;
        // Shown only after the mood is set, so that any request the popup makes while opening
        // already meets it.
        PopupManager.instance.ShowPopup(id);
    }, seconds: 1.5f, play);
}
