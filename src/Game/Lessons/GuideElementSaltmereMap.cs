namespace Kettlorum.Game.Lessons;

/// <summary>The host introduces another coast. There is nothing to press, only to look at.</summary>
public sealed class GuideElementSaltmereMap : GuideElement
{
    const float ReadingSeconds = .8f;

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

/// <summary>The player has the stars for the ferry, and sees its chains fall.</summary>
public sealed class GuideElementSaltmereMapButton : GuideElement
{
    const float SeenSeconds = 1.6f;

    public override void Show() => Teach(Steps());

    IEnumerator<object?> Steps()
    {
        if (ButtonSaltmere.Current is null)
        {
            End();
            yield break;
        }
        var isThere = false;
        ButtonSaltmere.instance.Approach(() => isThere = true);
        yield return Wait.Until(() => isThere);
        ButtonSaltmere.instance.Unlock();
        yield return Wait.Seconds(SeenSeconds);
        End();
    }
}

/// <summary>The paper has spoken of the lighthouse: there lies the ferry.</summary>
public sealed class GuideElementSaltmereMapShort : GuideElement
{
    public override void Show()
    {
        if (ButtonSaltmere.Current is { } ferry)
            ferry.Approach(() => base.Show());
        else
            End();
    }
}
