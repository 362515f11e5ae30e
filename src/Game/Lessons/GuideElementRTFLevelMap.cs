namespace Kettlorum.Game.Lessons;

/// <summary>
/// Unlocks the fame road when the player has won all other days of a cafe, and takes the player there. The road is on
/// the level map, on the page after the last day.
/// </summary>
public sealed class GuideElementRTFLevelMap : GuideElement
{
    const float UnlockSeconds = .5f;

    Button btn_guide_rtfbutton = null!;

    private protected override int LastTap => 1;

    protected override void Created()
    {
        base.Created();
        btn_guide_rtfbutton = ButtonOver(0, OnClick);
        btn_guide_rtfbutton.Interactable = false;
    }

    internal override void BreakOff() => OpenRoad();

    /// <summary>Unlocks the road without a lesson, for a player who has left the lesson early.</summary>
    internal static void OpenRoad()
    {
        if (LevelMapContent.instance.IsRoadLocked)
            LevelMapContent.instance.UnLockButtonRTF(UnlockSeconds);
    }

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        o_holes[0].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(1);
        LevelMapContent.instance.UnLockButtonRTF(UnlockSeconds);
        yield return Wait.Seconds(1);
        btn_guide_rtfbutton.Interactable = true;
        OnShow();
        yield return UntilStep(1);
        parent.FadeLacas(0, .3f);
        parent.MoveHudToBot(animated: false, 0);
        parent.ChangeText("tuto2_road", AdminFace.Expression.INFO_TALKING);
        yield return Wait.Seconds(1);
        parent.ShowSkipButton();
        yield return UntilStep(2);
        End();
    }

    public void OnClick()
    {
        btn_guide_rtfbutton.Interactable = false;
        Hide();
        LevelMapContent.instance.NextPage();
        step++;
    }
}

/// <summary>
/// Takes the player to the fame road of another cafe without explaining it again.
/// </summary>
public sealed class GuideElementRTFLevelMapShort : GuideElement
{
    const float UnlockSeconds = .7f;

    internal override void BreakOff() => GuideElementRTFLevelMap.OpenRoad();

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        yield return Wait.Seconds(1);
        LevelMapContent.instance.UnLockButtonRTF(UnlockSeconds);
        yield return Wait.Seconds(1.4f);
        LevelMapContent.instance.NextPage();
        yield return Wait.Seconds(.25f);
        End();
    }
}

/// <summary>
/// Points to the rules of a day on the fame road, and explains that pressing one shows what it means.
/// </summary>
public sealed class GuideElementRTFBrief : GuideElement
{
    const float ReadingSeconds = .8f;

    Button btn_rtf_brief = null!;

    internal static RTFTargetIcon? FirstIcon => Scenes.Find<RTFRulesPanel>()?.GetFirstIcon();

    protected override void Created()
    {
        base.Created();
        btn_rtf_brief = ButtonOver(0, OnClick);
        btn_rtf_brief.Interactable = false;
    }

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        o_holes[0].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        btn_rtf_brief.Interactable = true;
        Offer(0);
    }

    public void OnClick()
    {
        btn_rtf_brief.Interactable = false;
        FirstIcon?.Explain();
        End();
    }
}
