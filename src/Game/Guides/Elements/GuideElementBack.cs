namespace Kettlorum.Game;

/// <summary>The last day of the first cafe is won: out into the world. The button on the map ends it.</summary>
public sealed class GuideElementBack : GuideElement
{
    const float Seconds = 4;

    public override void Show() => Teach(Steps());

    IEnumerator<object?> Steps()
    {
        o_holes[0].Show(Pop, PopSeconds);
        if (ButtonDecos.instance is { is_unlock: false } decoration)
        {
            yield return Wait.Seconds(PopSeconds);
            decoration.UnLock();
            yield return Wait.Seconds(Seconds - PopSeconds);
        }
        else yield return Wait.Seconds(Seconds);
        OnShow();
    }
}
