namespace Kettlorum.Game.Maps;

/// <summary>
/// A plot for a cafe that will be added in a later version. It says so on hover, and when it's pressed.
/// </summary>
public sealed class UnKnownStageButton : Component
{
    const float ViewTime_ShowName = 3;
    const float Size = 130;

    UiPopMessage popupMessage = null!;

    internal void Build(SceneObject root)
    {
        root.Size = new(Size);
        root.Add(this);
    }

    protected override void Created()
    {
        var face = Object.Picture("interface/map/cafe-state-building", Size);
        face.GetRequired<Sprite>().Overlay = Palette.Slumber;
        var button = Object.Add<Button>();
        button.Clicked += OnClick;
        button.StateChanged += face.ScaleForState;
        popupMessage = SpeechBubble.Build(Object);
        button.PointerEntered += () => popupMessage.Hold("map_later");
        button.PointerLeft += () => popupMessage.LetGo();
    }

    void OnClick()
    {
        if (GuideManager.instance.is_show || ScreenStageMap.instance.MapWorld.IsDrag())
            return;
        Pieces.Click();
        popupMessage.ShowMessage(0, ViewTime_ShowName, "map_later");
    }
}
