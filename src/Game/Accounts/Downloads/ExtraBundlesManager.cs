namespace Kettlorum.Game;

/// <summary>Fetches offers that were made after the game. So far there are none.</summary>
public sealed class ExtraBundlesManager : OnePerGame<ExtraBundlesManager>
{
    public void Init() { }
}
