namespace Kettlorum.Game.Guides;

/// <remarks>
/// The position of the host, the character who explains the lessons. He's at the bottom of the screen or in the middle,
/// but never in front of what he explains.
/// </remarks>
public sealed partial class GuideManager
{
    const float SlideSeconds = .5f;

    /// <summary>
    /// The heights at which the host stands in the middle and at the bottom, and at which he's out of sight.
    /// </summary>
    public float mid_show_pos = -40;
    public float bot_show_pos = -225;
    public float hide_pos = -475;

    /// <summary>
    /// One of the heights to which the host moves if he would cover a lit area. He tries his usual place first, then
    /// the bottom, then this height, and then the middle. Here he covers the title of a popup, but not its text.
    /// </summary>
    const float TopHeight = 222;

    /// <summary>The height at which the host appears next.</summary>
    public float show_pos;

    /// <summary>The present height of the host, or the one that he's sliding to.</summary>
    float height;

    /// <summary>Returns true while the host is visible or sliding in, and false while he slides out.</summary>
    public bool IsShowingHud() => height != hide_pos;

    public void ShowHud()
    {
        rt_hud.Active = true;
        SlideHud(show_pos, SlideSeconds);
    }

    public void HideHud() => SlideHud(hide_pos, SlideSeconds).Then(() => rt_hud.Active = false);

    public void MoveHudToMid(bool animated, float time)
    {
        show_pos = mid_show_pos;
        SlideHud(show_pos, animated ? time : 0);
    }

    /// <summary>
    /// Moves the host to the bottom. If <paramref name="animated"/> is false, he goes there the next time he appears.
    /// </summary>
    public void MoveHudToBot(bool animated, float time)
    {
        show_pos = bot_show_pos;
        if (animated)
            SlideHud(show_pos, time);
    }

    Tween SlideHud(float y, float seconds)
    {
        height = y;
        Tweens.Kill(rt_hud);
        return rt_hud.MoveYTo(y, seconds).InRealTime();
    }

    protected override void LateStep()
    {
        if (!IsShowingHud() || IsFree(height))
            return;
        foreach (var other in (ReadOnlySpan<float>)[show_pos, bot_show_pos, TopHeight, mid_show_pos])
            if (IsFree(other))
            {
                SlideHud(other, SlideSeconds);
                return;
            }
    }

    /// <summary>Returns true if the host can stand at this height without covering a lit area.</summary>
    bool IsFree(float height)
    {
        foreach (var hole in Darkness.Holes)
        {
            if (hole.Size == default)
                continue;
            var distance =
                Vector2.Abs(hole.Over!.WorldPosition - new Vector2(rt_hud.X, height)) - (hole.Size + rt_hud.Size) / 2;
            if (distance.X < 0 && distance.Y < 0)
                return false;
        }
        return true;
    }
}
