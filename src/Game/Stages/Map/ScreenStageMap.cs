namespace Kettlorum.Game;

/// <summary>The map of all cafes. So far it shows the first one.</summary>
public sealed partial class ScreenStageMap : OnePerScene<ScreenStageMap>
{
    protected override void Created()
    {
        Object.Child("map").Add(new Backdrop("interface/map/page-americas"));
        Object.Box()
            .Title("Kettlorum", 44).Tie(left: 32, top: 36)
            .Round("gear", static () => PopupManager.instance.ShowPopup(PopupId.Settings), size: 72).Named("settings").Tie(right: 24, top: 20)
            .Picture("interface/map/cafe-usa", 240).At(0, 20)
            .Next("stage_enter", EnterCafe).Named("Usa").At(0, -150);
    }

    static void EnterCafe()
    {
        LevelManager.instance.Stage = StageId.Usa;
        GameManager.instance.GotoScene("LevelMap");
    }
}
