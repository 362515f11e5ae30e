namespace Kettlorum.Game;

/// <summary>The map of all cafes. So far it shows the first one.</summary>
public sealed partial class ScreenStageMap : OnePerScene<ScreenStageMap>
{
    protected override void Created()
    {
        Object.Child("map").Add(new Backdrop("interface/map/page-americas"));
        Object.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Show });
        Object.Box()
            .Picture("interface/map/title", 250).Tie(left: 24, top: 12)
            .Round("gear", static () => PopupManager.instance.ShowPopup(PopupId.Settings), size: 64).Named("settings").Tie(left: 20, bottom: 20)
            .Picture("interface/map/cafe-usa", 240).At(-40, 50)
            .Next("stage_enter", EnterCafe, height: 76).Named("Usa").At(-40, -110);
    }

    protected override void Started() => PopupManager.instance.onBack = static () => PopupManager.instance.ShowPopup(PopupId.ExitApp);

    protected override void Destroyed()
    {
        if (PopupManager.Exists) PopupManager.instance.onBack = null;
    }

    static void EnterCafe()
    {
        LevelManager.instance.Stage = StageId.Usa;
        GameManager.instance.GotoScene("StageLoader");
    }
}
