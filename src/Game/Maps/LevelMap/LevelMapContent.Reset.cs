namespace Kettlorum.Game.Maps;

/// <remarks>
/// Adds the animation of a cafe that is started over: its days are reset from the last to the first, faster and faster.
/// </remarks>
public sealed partial class LevelMapContent
{
    const float SlowestStep = .15f;
    const float FastestStep = .05f;
    const int StepsOfOneSpeed = 4;

    public void ResetLevels(int best_day)
    {
        hand_next_page.Active = false;
        if (show_fame)
            c_pages--;
        show_fame = false;
        StartRoutine(TakeDaysBack(Math.Clamp(best_day, 0, levelButtons.Count - 1)));
    }

    IEnumerator<object?> TakeDaysBack(int last)
    {
        if (i_page > 0)
        {
            GoToPage(0);
            yield return Wait.Seconds(TurnSeconds + .05f);
        }
        var step = SlowestStep;
        var count = 0;
        for (var level = last; level > 0; level--)
        {
            // Days on other pages aren't visible, so they're reset without an animation.
            var isVisible = LevelRoad.PageOf(level) == 0;
            if (isVisible && ++count == StepsOfOneSpeed)
            {
                count = 0;
                step = Math.Max(step - .05f, FastestStep);
            }
            levelButtons[level]!.ResetLevel(isVisible ? step : 0, leave_box: level == 1);
            if (!isVisible)
                continue;
            SoundManager.instance.PlayFx("collect-particle-ing");
            yield return Wait.Seconds(step);
        }
        star_bars.GetInChildren<Counter>()!.Value = StarsWon;
        levelButtons[1]!.SetCurrent();
        ScreenLevelMap.instance.MapWorld.is_resetting = false;
    }
}
