namespace Kettlorum.Game.Maps;

/// <summary>
/// The button that leads to the map of the "long table" event, during which three cafes celebrate together.
/// </summary>
public sealed class ButtonHeritageMap : Component, ButtonBubbleSwitcher.IButtonBubble
{
    static GlobalEventManager.EventDTO? Event =>
        GlobalEventManager.instance.Find(GlobalEventManager.GlobalEventId.Heritance2022);

    protected override void Created() =>
        Object.Add(new EventSign(Object, "long-table", "long table", OnClick, order: 2));

    internal static int? SecondsLeft => Event?.SecondsLeft;

    protected override void Started() => Object.Active = CanShow();

    public bool CanShow() =>
        GenderManager.instance.HasGender && Unlocks.LongTable.IsOpen && Event?.IsAvailable() == true;

    static void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        SoundManager.instance.PlayFx("ui-click");
        UiStageMapSwapper.GoToMap(ScreenStageLoader.MAP_STAGE.HERITAGE);
    }
}
