namespace Kettlorum.Game.Interface;

/// <summary>A sign with a clock and the time left.</summary>
public sealed class TimeSign : Component
{
    /// <summary>The minimum width of a sign with room for days and hours in large letters.</summary>
    const float MinWidthForLongTimes = 150;

    readonly bool isShort;
    readonly NineSprite face;
    readonly Label label;

    internal TimeSign(SceneObject parent, float width)
    {
        var clockSize = width < MinWidthForLongTimes ? 40 : 48;
        face = parent.Nine("timer", width, 44);
        parent.Picture("clock", clockSize, clockSize / 8f - width / 2, 2);
        label = parent.Read("", 23, clockSize / 4f, 2).Fit(width - clockSize - 4);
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
