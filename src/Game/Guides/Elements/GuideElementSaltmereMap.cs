namespace Kettlorum.Game;

/// <summary>The host introduces another coast. There is nothing to press, only to look at.</summary>
public sealed class GuideElementSaltmereMap : GuideElement
{
    const float ReadingSeconds = 2;

    /// <summary>What he says then.</summary>
    public string subtitle_2 = "tuto_expertMode_2";

    public override void Show()
    {
        parent.OnElementShow();
        Teach(Steps());
    }

    IEnumerator<object?> Steps()
    {
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        parent.ChangeText(subtitle_2, AdminFace.Expression.INFO_TALKING);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(2);
        End();
    }
}
