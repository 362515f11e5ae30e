namespace Kettlorum.Game;

/// <summary>The chests of the cafes, which fill up while the player is away. So far there are none.</summary>
public sealed partial class RecollectManager : OnePerGame<RecollectManager>
{
    /// <summary>Null where there is no chest.</summary>
    public RecollectDTO? GetRecollect(RecollectId id) => null;

    public sealed partial class RecollectDTO
    {
        /// <summary>It fills up: its cafe is open.</summary>
        public bool enabled;

        /// <summary>Empties it, without paying anything.</summary>
        public void ResetTime() { }
    }
}
