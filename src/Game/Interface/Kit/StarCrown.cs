namespace Kettlorum.Game.Interface;

/// <summary>Three big stars above a panel, which are empty until they're won.</summary>
public sealed class StarCrown
{
    readonly SceneObject[] places = new SceneObject[3];

    internal StarCrown(SceneObject panel)
    {
        for (var i = 0; i < places.Length; i++)
        {
            var isMiddle = i == 1;
            var star = places[i] = panel.Picture(Pieces.Kit + "star-big-empty", isMiddle ? 160 : 128);
            star.Rotation = (1 - i) * 12;
            star.X = (i - 1) * 122;
            star.Add(new Anchored { Top = isMiddle ? -186 : -146 });
            star.SiblingIndex = i;
        }
    }

    /// <summary>The position of star <paramref name="i"/> on the screen.</summary>
    public Vector2 PlaceOf(int i) => places[i].WorldPosition;

    /// <summary>
    /// Drops star <paramref name="i"/> into its place. If several stars drop one after the other, <paramref
    /// name="turn"/> is the number of stars before this one.
    /// </summary>
    public SceneObject DropStar(int i, int turn)
    {
        var star = places[i].Picture(Pieces.Kit + "star-big", places[i].Size.X);
        star.Add(new WonStar(turn));
        return star;
    }

    /// <inheritdoc cref="DropStar(int, int)"/>
    public SceneObject DropStar(int i) => DropStar(i, turn: i);
}
