namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows whoever draws his work at once: a picture that he saves below content/art is seen anew wherever it is on the screen, and so is a motion,
/// a body or an item of the wardrobe that he describes otherwise; also in the game that was begun from the workshop.
/// </summary>
sealed class ArtWatch : OnePerGame<ArtWatch>
{
    const int Milliseconds = 500;

    long lastLook = Environment.TickCount64;

    protected override void Step()
    {
        // In his own time: he may have stopped the game to look closely, and a rehearsed year is over before he has saved anything.
        if (Environment.TickCount64 - lastLook < Milliseconds)
            return;
        lastLook = Environment.TickCount64;
        foreach (var name in Pictures.Renew())
            Log.Info($"'{name}' was drawn anew.");
        foreach (var name in Puppets.Renew())
            Log.Info($"'{name}' was read anew.");
    }
}
