namespace Kettlorum.Game;

/// <summary>A plot for a cafe that is still to come. It says so when it is first seen, and whenever it is pressed.</summary>
public sealed class UnKnownStageButton : Component
{
    const float DelayBetweenNames = .1f, ViewTime_ShowName = 3, Size = 130;

    readonly int world, stage_position;

    /// <summary>Under which it is remembered for the evening.</summary>
    readonly string unKnownStageId;

    UiPopMessage popupMessage = null!;

    internal UnKnownStageButton(string place, int world, int stage_position) => (unKnownStageId, this.world, this.stage_position) = ($"later_{place}", world, stage_position);

    internal void Build(SceneObject root)
    {
        root.Size = new(Size);
        root.Add(this);
    }

    protected override void Created()
    {
        var face = Object.Picture("interface/map/cafe-state-building", Size);
        face.Need<Sprite>().Wash = Palette.Slumber;
        var button = Object.Add<Button>();
        button.Clicked += OnClick;
        button.StateChanged += face.Answer;
        popupMessage = SayingBubble.Build(Object);
    }

    protected override void Started() => ScreenStageMap.instance.onChangeWorld += OnChangeWorld;

    void OnChangeWorld(int world)
    {
        var seen = SaveManager.instance.autoShow_caffeName;
        if (world != this.world || seen.Contains(unKnownStageId)) return;
        seen.Add(unKnownStageId);
        popupMessage.ShowMessage(stage_position * DelayBetweenNames, ViewTime_ShowName, "map_later");
    }

    void OnClick()
    {
        if (GuideManager.instance.is_show || ScreenStageMap.instance.MapWorld.IsDrag()) return;
        Pieces.Click();
        popupMessage.ShowMessage(0, ViewTime_ShowName, "map_later");
    }
}
