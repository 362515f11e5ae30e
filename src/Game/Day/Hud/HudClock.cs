namespace Kettlorum.Game.Day;

/// <summary>Shows how much time is left of the day. In the last seconds, the clock is red and shakes.</summary>
public sealed class HudClock : Component
{
    const float Strength = 4;
    const int Shakes = 20;

    public required HudPanel Panel;
    public required NineSprite Face;
    public required SceneObject hud_clock_ico;
    public required UiDigits hud_clock_text;

    int shown = -1;
    bool isLow;

    public void Show(float time)
    {
        var seconds = (int)Math.Max(0, time);
        if (seconds == shown)
            return;
        if (shown == 0)
            SetLow(false); // The player has bought more time.
        shown = seconds;
        hud_clock_text.SetText(TimeUtils.GetNiceTimeMS(seconds));
        Colour();
    }

    public void StartShaking(float seconds)
    {
        Tweens.Kill(hud_clock_ico, complete: true);
        hud_clock_ico.Shake(Strength, seconds, Shakes, fades: false);
        SetLow(true);
    }

    /// <summary>
    /// Stops the shaking. If the time has run out, the clock stays red to show that taps no longer count.
    /// </summary>
    public void StopShaking()
    {
        Tweens.Rewind(hud_clock_ico);
        SetLow(shown == 0);
    }

    void SetLow(bool isLow)
    {
        this.isLow = isLow;
        Face.Show(Pieces.Kit + (isLow ? "timer-low" : "timer"));
        Colour();
    }

    void Colour() => hud_clock_text.SetColor(isLow ? Color.White : Palette.Espresso);
}
