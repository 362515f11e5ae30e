namespace Kettlorum.Game.Guides;

/// <remarks>Where the host stands: at the lower edge or in the middle, but never before what he speaks of.</remarks>
public sealed partial class GuideManager
{
    const float SlideSeconds = .5f;

    /// <summary>How high the host stands: in the middle, below, and out of sight.</summary>
    public float mid_show_pos = -40;
    public float bot_show_pos = -225;
    public float hide_pos = -475;

    /// <summary>Where he goes rather than to the middle when his own place is taken: over a popup's title, and above what it says.</summary>
    const float TopHeight = 222;

    /// <summary>The height that he comes to next.</summary>
    public float show_pos;

    /// <summary>The height that he is at, or on his way to.</summary>
    float height;

    /// <summary>He is there, or on his way. Not while he leaves.</summary>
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

    /// <summary>Sends the host down. Not animated, he goes there when he comes next.</summary>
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
        return rt_hud.MoveYTo(y, seconds).Real();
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

    /// <summary>Nothing is lit there.</summary>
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
