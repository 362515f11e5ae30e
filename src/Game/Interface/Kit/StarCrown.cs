namespace Kettlorum.Game.Interface;

/// <summary>Three big stars above a panel. They are empty until they are won.</summary>
public sealed class StarCrown
{
    readonly SceneObject[] places = new SceneObject[3];

    internal StarCrown(SceneObject panel)
    {
        for (var i = 0; i < places.Length; i++)
        {
            var isMiddle = i == 1;
            var place = places[i] = panel.Picture(Pieces.Kit + "star-big-empty", isMiddle ? 160 : 128);
            place.Turn = (1 - i) * 12;
            place.X = (i - 1) * 122;
            place.Add(new Anchored { Top = isMiddle ? -186 : -146 });
            place.SiblingIndex = i;
        }
    }

    /// <summary>Where a star is on the screen.</summary>
    public Vector2 PlaceOf(int i) => places[i].WorldPosition;

    /// <summary>Star <paramref name="i"/> drops in, after <paramref name="turn"/> others that drop with it.</summary>
    public SceneObject Win(int i, int turn)
    {
        var star = places[i].Picture(Pieces.Kit + "star-big", places[i].Size.X);
        star.Add(new WonStar(turn));
        return star;
    }

    /// <inheritdoc cref="Win(int, int)"/>
    public SceneObject Win(int i) => Win(i, turn: i);
}
