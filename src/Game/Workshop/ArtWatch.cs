namespace Kettlorum.Game.Workshop;

/// <summary>
/// Reloads images, animations, bodies and wardrobe items when their files below content/art change, so that artists see
/// their work as soon as they save it. Also works in a game that was started from the workshop.
/// </summary>
sealed class ArtWatch : OnePerGame<ArtWatch>
{
    const int Milliseconds = 500;

    long lastLook = Environment.TickCount64;

    protected override void Step()
    {
        // Game time wouldn't do: it stops when an artist pauses the game to look at something, and in a rehearsal a
        // year passes before anything can have changed.
        if (Environment.TickCount64 - lastLook < Milliseconds)
            return;
        lastLook = Environment.TickCount64;
        foreach (var name in Pictures.Renew())
            Log.Info($"'{name}' was drawn anew.");
        foreach (var name in Puppets.Renew())
            Log.Info($"'{name}' was read anew.");
    }
}
