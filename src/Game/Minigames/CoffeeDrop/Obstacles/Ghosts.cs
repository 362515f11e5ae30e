namespace Kettlorum.Game.Minigames;

/// <summary>Things on a board that are there at one time and a mere shade at another. Chips fall through a shade.</summary>
static class Ghosts
{
    const float Faint = .5f;

    internal static void SetSolid(this SceneObject thing, bool isSolid)
    {
        thing.Need<Collider>().IsOn = isSolid;
        thing.Below<Sprite>()?.Tint = Color.White.Fade(isSolid ? 1 : Faint);
    }
}
