namespace Kettlorum.Game.Interface;

/// <summary>A progress bar, which can also show how much an upgrade would add.</summary>
public sealed class Bar : Component
{
    readonly float left;
    readonly float innerWidth;
    readonly NineSprite level;
    readonly NineSprite? gain;

    internal Bar(SceneObject parent, BarKind kind, float width, float height, bool showsGain = false)
    {
        var border = height / 6;
        left = border - width / 2;
        innerWidth = width - 2 * border;
        parent.Nine("bar", width, height);
        if (showsGain)
            gain = Level(parent, "bar-next", height);
        level = Level(
            parent,
            kind switch
            {
                BarKind.Mint => "bar-mint",
                BarKind.Sky => "bar-sky",
                BarKind.Berry => "bar-berry",
                _ => "bar-butter",
            },
            height
        );
    }

    static NineSprite Level(SceneObject parent, string art, float height)
    {
        // The frame's shadow at the bottom is thicker than its highlight at the top, so the filled part is slightly
        // above the middle.
        var level = parent.Nine(art, 0, height * .655f, y: height * .006f);
        level.Object.Pivot = new(0, .5f);
        return level;
    }

    /// <summary>How full the bar is, from 0 to 1.</summary>
    public float Share
    {
        get;
        set => Fill(level, field = Math.Clamp(value, 0, 1));
    }

    /// <summary>How much an upgrade would add to <see cref="Share"/>.</summary>
    public float Gain
    {
        get;
        set =>
            Fill(
                gain ?? throw new InvalidOperationException("This bar was built without a part that shows a gain."),
                Math.Min(1, Share + (field = value))
            );
    }

    /// <summary>
    /// The X coordinate at which the filled part ends if <paramref name="share"/> of the bar is filled, relative to the
    /// middle of the bar.
    /// </summary>
    internal float PlaceOf(float share) => left + innerWidth * share;

    public Tween RunTo(float share) => Tweens.To(this, () => Share, value => Share = value, share, .6f).InRealTime();

    void Fill(NineSprite part, float share)
    {
        part.Object.X = left;
        part.Object.Size = part.Object.Size with { X = innerWidth * share };
        part.IsOn = share > 0;
    }
}
