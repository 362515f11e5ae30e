namespace Kettlorum.Game.Menu;

/// <summary>The terms of use. The game continues when the player accepts them.</summary>
public sealed class PopupTos : UiDialog
{
    protected override void Started()
    {
        base.Started();
        Object
            .Popup(560)
            .Ribbon("terms_title")
            .Picture("recipes", 96)
            .Text("terms_caption", 20)
            .Next("terms_ok", () => OnClick("ok"), icon: "tick", height: 80)
            .Named("ok");
        Enter();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id != "ok")
            return;
        GameManager.instance.accept_tos.Value = 1;
        SaveManager.instance.Save(saveCloud: false, "terms");
        Exit();
    }

    protected override void OnClosed(string click) => GameManager.instance.OnComplete2();
}
