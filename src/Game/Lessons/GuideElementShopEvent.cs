namespace Kettlorum.Game.Lessons;

/// <summary>
/// On the player's first visit, explains the market boat, which sells goods for the season's tokens. The player only
/// has to read and continue.
/// </summary>
public sealed class GuideElementShopEvent : GuideElement
{
    const int BalanceBar = 0;
    const float ReadingSeconds = .8f;

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        o_holes[BalanceBar].Show(HoleStartScale, PopSeconds);
        parent.ChangeText("val21_elf_tuto2", AdminFace.Expression.INFO_TALKING);
        parent.OnElementShow(); // From now on, a press on the currency opens its details.
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(2);
        End();
    }
}
