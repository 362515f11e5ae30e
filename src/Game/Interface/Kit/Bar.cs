namespace Kettlorum.Game.Interface;

/// <summary>A progress bar, which can also show how much an upgrade would add.</summary>
public sealed class Bar : Component
{
    readonly float left;
    readonly float room;
    readonly NineSprite level;
    readonly NineSprite? gain;

    internal Bar(SceneObject on, BarKind kind, float width, float height, bool showsGain = false)
    {
        var rim = height / 6;
        left = rim - width / 2;
        room = width - 2 * rim;
        on.Nine("bar", width, height);
        if (showsGain)
            gain = Level(on, "bar-next", height);
        level = Level(
            on,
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

    static NineSprite Level(SceneObject on, string art, float height)
    {
        // The frame's shadow at the bottom is thicker than its highlight at the top, so the level is slightly above the
        // middle.
        var level = on.Nine(art, 0, height * .655f, y: height * .006f);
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
    internal float PlaceOf(float share) => left + room * share;

    public Tween RunTo(float share) => Tweens.To(this, () => Share, value => Share = value, share, .6f).InRealTime();

    void Fill(NineSprite piece, float share)
    {
        piece.Object.X = left;
        piece.Object.Size = piece.Object.Size with { X = room * share };
        piece.IsOn = share > 0;
    }
}
