namespace Kettlorum.Game.Interface;

/// <summary>A sign with a clock and the time left.</summary>
public sealed class TimeSign : Component
{
    /// <summary>The minimum width of a sign with room for days and hours in large letters.</summary>
    const float MinWidthForLongTimes = 150;

    readonly bool isShort;
    readonly NineSprite face;
    readonly Label label;

    internal TimeSign(SceneObject on, float width)
    {
        var clock = width < MinWidthForLongTimes ? 40 : 48;
        face = on.Nine("timer", width, 44);
        on.Picture("clock", clock, clock / 8f - width / 2, 2);
        label = on.Read("", 23, clock / 4f, 2).Fit(width - clock - 4);
        isShort = width < MinWidthForLongTimes;
    }

    /// <summary>Shows a time. The sign turns red if <paramref name="isLow"/>.</summary>
    public void Show(string time, bool isLow)
    {
        label.Text = time;
        label.LetterSize = isShort && time.Length > "1:24".Length + 1 ? 18 : 23;
        (label.Lettering, label.Tint) = isLow
            ? (Lettering.Display, Color.White)
            : (Lettering.Reading, Palette.Espresso);
        face.Show(Pieces.Kit + (isLow ? "timer-low" : "timer"));
    }
}
