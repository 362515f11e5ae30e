namespace Kettlorum.Game;

/// <summary>
/// Shows whoever draws his work at once: a picture that he saves below content/art is seen anew wherever it is on the screen, and so is a motion,
/// a body or an item of the wardrobe that he describes otherwise; also in the game that was begun from the workshop.
/// </summary>
sealed class ArtWatch : OnePerGame<ArtWatch>
{
    const float Seconds = .5f;

    float sinceLook;

    protected override void Step()
    {
        // In real time: he may have stopped the game to look closely.
        sinceLook += Time.RealDelta;
        if (sinceLook < Seconds) return;
        sinceLook = 0;
        foreach (var name in Pictures.Renew()) Log.Info($"'{name}' was drawn anew.");
        foreach (var name in Puppets.Renew()) Log.Info($"'{name}' was read anew.");
    }
}
