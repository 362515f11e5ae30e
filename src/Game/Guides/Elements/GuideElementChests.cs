namespace Kettlorum.Game;

/// <summary>A cafe's chest can become a better one. It tells so itself, as soon as the player presses here.</summary>
public sealed class GuideElementChests : GuideElement
{
    protected override void Created()
    {
        base.Created();
        ButtonOver(0, OnClick);
    }

    public void OnClick()
    {
        ScreenStageMap.instance.MapWorld.chest_up_tuto_btn?.OnClick("Upgrade");
        End();
    }
}
