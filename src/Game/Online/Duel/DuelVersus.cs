namespace Kettlorum.Game.Online;

/// <summary>The burst with "VS" between the two duellists.</summary>
static class DuelVersus
{
    internal static SceneObject Build(SceneObject root, Vector2 at, float scale)
    {
        var burst = root.Place("vs", at);
        burst.Scale = new(scale);
        burst.Picture("interface/duel/burst", 270);
        burst.Display("duel_vs", 100, y: 4);
        return burst;
    }

    /// <summary>Adds a title on a red ribbon, as popups have it. The ribbon is as wide as the title needs.</summary>
    internal static void Ribbon(SceneObject place, Words title, float maxWidth = 0)
    {
        var label = place.Display(title, maxWidth > 0 ? 30 : 36, y: 6);
        label.Dances = true;
        label.SortOrder = 1;
        label.MaxWidth = maxWidth;
        label.Shrinks = maxWidth > 0;
        place.Nine("ribbon", label.PreferredSize.X + 150, 88);
    }
}
