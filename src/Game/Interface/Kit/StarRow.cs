namespace Kettlorum.Game.Interface;

/// <summary>A row of stars, of which the first <see cref="Count"/> are filled.</summary>
public sealed class StarRow : Component
{
    readonly Sprite[] stars;

    internal StarRow(SceneObject parent, int max, float size)
    {
        stars = new Sprite[max];
        for (var i = 0; i < max; i++)
            stars[i] = parent.Picture("star", size, (i - (max - 1) / 2f) * size).GetRequired<Sprite>();
    }

    public int Count
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < stars.Length; i++)
                stars[i].Show(i < value ? Pieces.Icons + "star" : Pieces.Kit + "star-empty");
        }
    }
}
