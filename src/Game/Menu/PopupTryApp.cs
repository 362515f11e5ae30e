namespace Kettlorum.Game.Menu;

/// <summary>Invites the player to try another one of our games.</summary>
public sealed class PopupTryApp : UiDialog
{
    protected override void Started()
    {
        base.Started();
        Object
            .Popup()
            .Ribbon("try_app_title")
            .Picture("food/burger", 110)
            .Text("try_app_caption", 22)
            .Next("ui_ok", () => OnClick("ok"), icon: "tick", height: 72)
            .Named("ok");
        Enter();
    }
}
