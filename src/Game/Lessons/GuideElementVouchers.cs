namespace Kettlorum.Game.Lessons;

/// <summary>
/// The cafe was rebuilt and its machines start over. The player has vouchers for what he had paid for: here they are, and this is where they are
/// spent. Spending one ends it.
/// </summary>
public sealed class GuideElementVouchers : GuideElement
{
    const int Purse = 0;
    const int Till = 1;
    const float ReadingSeconds = .8f;
    const float BreathSeconds = .35f;
    const float MoveSeconds = 1.25f;

    private protected override int LastTap => 1;

    public override void Show() => Teach(Steps());

    IEnumerator<object?> Steps()
    {
        o_holes[Purse].Show(Pop, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        holes[Purse].Active = false;
        yield return Wait.Seconds(BreathSeconds);
        PopupManager.instance.ShowPopup(PopupId.Shop);
        yield return Wait.Seconds(BreathSeconds);
        parent.MoveHudToMid(animated: true, MoveSeconds);
        yield return Wait.Seconds(MoveSeconds);
        o_holes[Till].Show(Pop, PopSeconds);
        parent.ChangeText("rw_guide2", AdminFace.Expression.INFO_VOUCHERS);
        yield return Wait.Seconds(ReadingSeconds);
        Offer(Till);
    }
}
