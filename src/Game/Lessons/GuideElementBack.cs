namespace Kettlorum.Game.Lessons;

/// <summary>
/// Sends the player back to the stage map when only one day is left in the first cafe. The back button ends the lesson.
/// </summary>
public sealed class GuideElementBack : GuideElement
{
    const float Seconds = 1.5f;

    internal override void BreakOff() => ButtonDecos.instance?.UnLock();

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        o_holes[0].Show(HoleStartScale, PopSeconds);
        if (ButtonDecos.instance is { is_unlock: false } decoration)
        {
            yield return Wait.Seconds(PopSeconds);
            decoration.UnLock();
            yield return Wait.Seconds(Seconds - PopSeconds);
        }
        else
            yield return Wait.Seconds(Seconds);
        OnShow();
    }
}
