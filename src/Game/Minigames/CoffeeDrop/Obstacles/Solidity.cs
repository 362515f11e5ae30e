namespace Kettlorum.Game.Minigames;

/// <summary>Makes things on a board solid, or half transparent. Chips fall through half-transparent things.</summary>
static class Solidity
{
    const float Faint = .5f;

    internal static void SetSolid(this SceneObject root, bool isSolid)
    {
        root.GetRequired<Collider>().IsOn = isSolid;
        root.GetInChildren<Sprite>()?.Tint = Color.White.Fade(isSolid ? 1 : Faint);
    }
}
