namespace Kettlorum.Game.Events;

static class Padlocks
{
    const float BurstSeconds = .3f;

    /// <summary>Animates a lock or glass cover that disappears, because what it covered has been unlocked.</summary>
    /// <param name="cover">The lock or glass cover. It is already hidden, so a copy of it is animated.</param>
    /// <param name="delay">Seconds until the animation starts.</param>
    internal static void Burst(SceneObject cover, float delay)
    {
        if (cover.Parent is not { } parent)
            return;
        var sprite = cover.GetRequired<Sprite>();
        var copy = parent.Picture(sprite.Picture.Name, cover.Size.X, cover.X, cover.Y);
        copy.ScaleTo(2, BurstSeconds).Delay(delay).InRealTime();
        copy.FadeTo(0, BurstSeconds).Delay(delay).Then(copy.Destroy);
    }
}
