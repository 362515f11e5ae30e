namespace Kettlorum.Game.Lessons;

/// <summary>
/// When the player is running out of baskets for the first time, explains how many a day costs, and that the larder,
/// where the baskets are kept, refills by itself.
/// </summary>
public sealed class GuideElementLarder : GuideElement
{
    const float ReadingSeconds = .8f;

    public override void Show()
    {
        parent.OnElementShow();
        RunSteps(Steps());
    }

    IEnumerator<object?> Steps()
    {
        o_holes[0].Show(HoleStartScale, PopSeconds);
        parent.ChangeText("guide_larder", "[0]", $"{LevelData.LevelDTO._consume}", AdminFace.Expression.INFO_TALKING);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        parent.ChangeText("guide_larder_refill", AdminFace.Expression.INFO_THUMBS_UP);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(2);
        End();
    }
}
