namespace Kettlorum.Game.Shop;

/// <summary>The mirror in the left half of a popup, with a cook in front of it.</summary>
static class ShopMirror
{
    internal const float X = -166;

    internal static Box Mirror(this Box popup, out UiPlayerWrapper cook)
    {
        UiPlayerWrapper model = null!;
        popup
            .Picture("interface/store/mirror", 222)
            .At(X, -22)
            .Piece(
                "mirror",
                0,
                0,
                place =>
                {
                    place.Scale = new(1.75f);
                    model = place.Add(new UiPlayerWrapper());
                }
            )
            .At(X, -158);
        cook = model;
        return popup;
    }
}
