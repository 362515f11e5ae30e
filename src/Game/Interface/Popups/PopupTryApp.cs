namespace Kettlorum.Game;

/// <summary>Invites to another game of ours.</summary>
public sealed class PopupTryApp : UiPopup
{
    protected override void Started()
    {
        base.Started();
        Object.Popup().Ribbon("try_app_title").Text("try_app_caption", 22).Next("ui_ok", () => OnClick("ok"), height: 72).Named("ok");
        Enter();
    }

    public override void OnClick(string id)
    {
        Exit();
        SoundManager.instance.PlayFx("ui-click");
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITED) ByeBye();
    }
}
