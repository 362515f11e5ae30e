namespace Kettlorum.Game.Core;

/// <summary>
/// Sets the speed of game time. It's the product of four factors, so a pause, fast forward and an advert can overlap
/// without undoing each other.
/// </summary>
public sealed class TimeManager : OnePerGame<TimeManager>
{
    /// <summary>The speed above which the pitch of the sound doesn't rise any further.</summary>
    const float MaxPitchedSpeed = 3.5f;

    float f_pause = 1;
    float f_time = 1;
    float f_ads = 1;

    /// <summary>
    /// The factor for fast forward. It's always 1, because the fast-forward button uses <see cref="SetSpeed"/> instead.
    /// </summary>
    readonly float f_ff = 1;

    public bool IsPaused => f_pause == 0;

    public void Pause()
    {
        FPSsmartLimit.instance.EndCaptureFPS?.Invoke();
        f_pause = 0;
        UpdateTime();
    }

    /// <summary>
    /// Ends the pause immediately, no matter how many times <see cref="Pause"/> was called. For popups that may
    /// overlap, use <c>PauseWhileOpen</c>, which waits until all of them are closed.
    /// </summary>
    public void Unpause()
    {
        FPSsmartLimit.instance.InitCaptureFPS?.Invoke();
        f_pause = 1;
        UpdateTime();
    }

    public void SetSpeed(float t)
    {
        f_time = t;
        UpdateTime();
        SoundManager.instance.Pitch(1 + (Math.Min(t, MaxPitchedSpeed) - 1) * .25f);
    }

    public void SetShowingAds(bool shown)
    {
        f_ads = shown ? 0 : 1;
        UpdateTime();
    }

    public void UpdateTime() => Time.Scale = f_pause * f_time * f_ff * f_ads;
}
