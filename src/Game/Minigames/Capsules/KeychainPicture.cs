namespace Kettlorum.Game.Minigames;

/// <summary>Draws a keychain: a ring with a charm that hangs from it.</summary>
static class KeychainPicture
{
    const float CharmSize = 60;
    const float Hook = 2;

    internal static void Build(SceneObject root, GachaLevelDTO item, float scale)
    {
        root.Scale = new(scale);
        root.Picture("interface/prize/keychain", 44, y: 30);
        var charm = root.Picture(item.charm);
        charm.Size *= CharmSize / Math.Max(charm.Size.X, charm.Size.Y);
        charm.Y = Hook - charm.Size.Y / 2;
    }
}
