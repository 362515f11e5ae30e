namespace Kettlorum.Game;

/// <summary>A prize for the stars of one cafe, won within some days. So far there is none.</summary>
public sealed class LocalEventManager : OnePerGame<LocalEventManager>
{
    /// <summary>Of the cafe that the player is in.</summary>
    public LocalEventDTO? GetEvent() => null;

    public bool EventIsAvailable() => false;
    public bool CanUnlock() => false;

    public sealed class LocalEventDTO
    {
        /// <summary>Looks how many stars there are now.</summary>
        public void SetCurrentProgress() { }
    }
}
