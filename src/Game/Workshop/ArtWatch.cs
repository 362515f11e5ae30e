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
        // This is real time. Game time stops while an artist has paused the game to look at something, and in a
        // rehearsal it passes so fast that the files would be checked far too often.
        if (Environment.TickCount64 - lastLook < Milliseconds)
            return;
        lastLook = Environment.TickCount64;
        foreach (var name in Pictures.ReloadChanged())
            Log.Info($"Image '{name}' has changed and was reloaded.");
        foreach (var name in Puppets.ReloadChanged())
            Log.Info($"File '{name}' has changed and was reloaded.");
    }
}
