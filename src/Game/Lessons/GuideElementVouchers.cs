namespace Kettlorum.Game.Lessons;

/// <summary>
/// Explains vouchers. When a cafe has been rebuilt, its machines start again at the first level, and the player gets
/// vouchers for the upgrades that they had bought. The lesson shows how many vouchers there are and where to spend
/// them, and ends when the player spends one.
/// </summary>
public sealed class GuideElementVouchers : GuideElement
{
    const int BalanceBar = 0;
    const int UpgradeButton = 1;
    const float ReadingSeconds = .8f;
    const float PauseSeconds = .35f;
    const float MoveSeconds = 1.25f;

    private protected override int LastTap => 1;

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        o_holes[BalanceBar].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        holes[BalanceBar].Active = false;
        yield return Wait.Seconds(PauseSeconds);
        PopupManager.instance.ShowPopup(PopupId.Shop);
        yield return Wait.Seconds(PauseSeconds);
        parent.MoveHudToMid(animated: true, MoveSeconds);
        yield return Wait.Seconds(MoveSeconds);
        o_holes[UpgradeButton].Show(HoleStartScale, PopSeconds);
        parent.ChangeText("rw_guide2", AdminFace.Expression.INFO_VOUCHERS);
        yield return Wait.Seconds(ReadingSeconds);
        Offer(UpgradeButton);
    }
}
