namespace Kettlorum.Game;

/// <summary>A clock with the time that is left.</summary>
public sealed class TimeSign : Component
{
    readonly NineSprite face;
    readonly Label label;

    internal TimeSign(SceneObject on, float width)
    {
        face = on.Nine("timer", width, 44);
        on.Picture("clock", 48, 6 - width / 2, 2);
        label = on.Read("", 23, 12, 2);
        (label.MostWidth, label.Shrinks) = (width - 52, true);
    }

    /// <summary>The last seconds are red, and written as loudly.</summary>
    public void Show(string time, bool isLow)
    {
        label.Text = time;
        (label.Lettering, label.Tint) = isLow ? (Lettering.Display, Color.White) : (Lettering.Reading, Palette.Espresso);
        face.Show(Pieces.Kit + (isLow ? "timer-low" : "timer"));
    }
}
