namespace Kettlorum.Game.Menu;

/// <summary>Tells the player that there is a newer version of the game, once for each version.</summary>
public sealed class PopupNewVersion : UiDialog
{
    protected override void Started()
    {
        base.Started();
        GameManager.instance.new_version_visto.Value = Tracking.instance.GetRemoteValue("current_version");
        SaveManager.instance.Save(saveCloud: false, "new-version");
        Object
            .Popup()
            .Ribbon("new_version_title")
            .Close(() => OnClick("close"))
            .Picture("food/croissant", 110)
            .Text("new_version_caption", 22)
            .Next("new_version_ok", () => OnClick("ok"), height: 80)
            .Named("ok");
        Enter();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "ok")
            NavigationManager.instance.RateApp();
        else if (id == "close")
            Exit();
    }
}
