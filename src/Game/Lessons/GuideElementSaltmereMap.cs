namespace Kettlorum.Game.Lessons;

/// <summary>Introduces the map of the lighthouse. The player only has to read and continue.</summary>
public sealed class GuideElementSaltmereMap : GuideElement
{
    const float ReadingSeconds = .8f;

    /// <summary>The id of the second text that the host says.</summary>
    public string subtitle_2 = "tuto_expertMode_2";

    public override void Show()
    {
        parent.OnElementShow();
        RunSteps(Steps());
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

/// <summary>
/// Scrolls the map to the ferry when the player has enough stars to use it, and removes the ferry's chains.
/// </summary>
public sealed class GuideElementSaltmereMapButton : GuideElement
{
    const float SeenSeconds = 1.6f;

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        if (ButtonSaltmere.Current is null)
        {
            End();
            yield break;
        }
        var hasArrived = false;
        ButtonSaltmere.instance.ScrollToFerry(() => hasArrived = true);
        yield return Wait.Until(() => hasArrived);
        ButtonSaltmere.instance.Unlock();
        yield return Wait.Seconds(SeenSeconds);
        End();
    }
}

/// <summary>
/// Scrolls to the ferry and points to it, after the newspaper has mentioned the lighthouse to which it goes.
/// </summary>
public sealed class GuideElementSaltmereMapShort : GuideElement
{
    public override void Show()
    {
        if (ButtonSaltmere.Current is { } ferry)
            ferry.ScrollToFerry(() => base.Show());
        else
            End();
    }
}
