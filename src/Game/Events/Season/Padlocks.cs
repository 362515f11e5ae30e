namespace Kettlorum.Game.Events;

static class Padlocks
{
    const float BurstSeconds = .3f;

    /// <summary>Something is open now, and its lock or glass goes up in the air.</summary>
    /// <param name="cover">Is hidden already: a copy is seen.</param>
    /// <param name="delay">In seconds.</param>
    internal static void Burst(SceneObject cover, float delay)
    {
        if (cover.Parent is not { } home)
            return;
        var sprite = cover.Need<Sprite>();
        var copy = home.Picture(sprite.Picture.Name, cover.Size.X, cover.X, cover.Y);
        copy.ScaleTo(2, BurstSeconds).Delay(delay).Real();
        copy.FadeTo(0, BurstSeconds).Delay(delay).Then(copy.Destroy);
    }
}
