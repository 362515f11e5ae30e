namespace Kettlorum.Game.Lessons;

/// <summary>The player looks at the market boat for the first time: what it is, and what it takes for its goods. There is nothing to press.</summary>
public sealed class GuideElementShopEvent : GuideElement
{
    const int Purse = 0;
    const float ReadingSeconds = .8f;

    public override void Show() => Teach(Steps());

    IEnumerator<object?> Steps()
    {
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        o_holes[Purse].Show(Pop, PopSeconds);
        parent.ChangeText("val21_elf_tuto2", AdminFace.Expression.INFO_TALKING);
        parent.OnElementShow(); // Who presses his purse now opens it.
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(2);
        End();
    }
}
