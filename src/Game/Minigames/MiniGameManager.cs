namespace Kettlorum.Game.Minigames;

/// <summary>
/// The token games of the stall on the quay. Start reading here. One game is open at a time, as set in
/// content/minigames/games.json. The player opens it with <see cref="MiniGameHall"/> and plays it in a
/// <see cref="PopupMiniGame"/>. This class handles what all of them have in common: prices, tokens, seasons, and how
/// many times each was played.
/// </summary>
/// <remarks>
/// The player pays for each play at the <see cref="Checkout"/>, at the price of <see cref="GetMiniGamePrice()"/>.
/// Everything that the player wins with it is given to them at the same moment, even if it's only shown later.
/// </remarks>
public sealed partial class MiniGameManager
    : AddressableResourceManager<MiniGameManager, MiniGame, MiniGameManager.MiniGameDTO, MinigameResources>
{
    readonly MiniGameTable table = MiniGameTable.Read();

    /// <summary>The game that was opened last, and its popup.</summary>
    (MiniGame Id, SceneObject Popup)? open;

    /// <summary>
    /// Stores the player's progress in earlier versions of the games. If a game was reset only because the system clock
    /// was wrong, its progress is restored from here.
    /// </summary>
    readonly PastSeasonValues earlierSeasons = new("minigames_before");

    /// <summary>
    /// True while a guide leads the player through the game. During that time, nothing can be closed, and the player
    /// can only touch what the guide points at.
    /// </summary>
    public bool IsTutoActive;

    /// <summary>
    /// Raised when a game has been reset, for example for a new season. Handlers must reset what they have saved for
    /// that game.
    /// </summary>
    public event Action<MiniGame>? onNewVersion;

    /// <summary>
    /// Raised when a game's earlier progress has been restored, because it was only reset while the system clock was
    /// wrong.
    /// </summary>
    internal event Action<MiniGame>? ProgressRestored;

    public MiniGameManager() => elements = [.. table.Games.Select(game => new MiniGameDTO(game, table))];

    /// <summary>
    /// The game that's being played, or null. It stays the current game until it's closed, even past midnight.
    /// </summary>
    MiniGame? Played => open is { Popup.IsDestroyed: false } played ? played.Id : null;

    public MiniGame current_minigame_id => Played ?? table.At(Clock.UtcNow);

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    void OnLoadData()
    {
        foreach (var game in elements)
            ResetIfOutdated(game);
    }

    /// <summary>
    /// Returns the open game, or null if there is none. Call this before giving tokens, because it first resets the
    /// game if a new season has begun.
    /// </summary>
    internal MiniGameDTO? ResetIfOutdated()
    {
        if (GetMiniGame() is { } game)
            ResetIfOutdated(game);
        return IsOpen ? GetMiniGame() : null;
    }

    /// <summary>
    /// Resets a game if its version has changed since the player last saw it, but not while they're playing it.
    /// </summary>
    void ResetIfOutdated(MiniGameDTO game)
    {
        if (!game.IsOutdated || game.id == Played)
            return;
        if (game.KnownVersion >= 0)
            earlierSeasons.Store($"{game.id} {game.KnownVersion}", game.SaveIds);
        game.NewVersionMiniGame();
        (
            earlierSeasons.TryRestore($"{game.id} {game.KnownVersion}", game.SaveIds) ? ProgressRestored : onNewVersion
        ).Raise(handler => handler(game.id));
        SaveManager.instance.Save(saveCloud: false, $"new {game.id}");
    }

    /// <summary>The current game, or null if there is none.</summary>
    public MiniGameDTO? GetMiniGame() => GetMiniGame(current_minigame_id);

    public MiniGameDTO? GetMiniGame(MiniGame minigame_id) => dict_elements.GetValueOrDefault(minigame_id);

    /// <param name="checkEndGame">If true, a game that the player has finished doesn't count as active.</param>
    public bool IsMiniGameActive(bool checkEndGame) => IsMiniGameActive(current_minigame_id, checkEndGame);

    /// <inheritdoc cref="IsMiniGameActive(bool)"/>
    public bool IsMiniGameActive(MiniGame event_id, bool checkEndGame) =>
        GetMiniGame(event_id) is { } game && (game.IsActive || event_id == Played) && !(checkEndGame && game.IsEnd);

    /// <summary>
    /// True if the player can play now: the stall is unlocked, a game is active, and they haven't won everything in it.
    /// </summary>
    internal bool IsOpen => GameConfig.ThresholdCanOpenMiniGame() && IsMiniGameActive(checkEndGame: true);

    /// <summary>
    /// Called when the player sees the stall. Resets the game if a new season has begun, and starts its timer event.
    /// </summary>
    public void TryUnlockMiniGame()
    {
        if (!GameConfig.ThresholdCanOpenMiniGame() || GetMiniGame() is not { } game)
            return;
        ResetIfOutdated(game);
        TimerEventManager.instance.UnlockOnView(game.timer_id);
    }

    /// <summary>Seconds until the current game closes.</summary>
    public int GetETA() => GetMiniGame()?.GetETA() ?? 0;

    /// <summary>The price of one play.</summary>
    public CurrencySTO GetMiniGamePrice() => GetMiniGame()?.price_open ?? default;

    public int GetMiniGamePlays() => GetMiniGame()?.TotalPlays ?? 0;

    /// <summary>How many tokens for the current game the player has.</summary>
    public float GetCurrencies() =>
        GetMiniGame() is { } game ? BalanceManager.instance.GetCurrency(game.currency_miniGame) : 0;

    /// <summary>
    /// Gives the player tokens for the current game, which fly to the balance. The caller has to save.
    /// </summary>
    public void AddCurrencie(int ammount, Vector2 start_emit, string tag)
    {
        if (GetMiniGame() is not { } game)
            return;
        ResetIfOutdated(game);
        ParticleRewardManager.instance.Emit(game.currency_miniGame, ammount, start_emit, tag, pay: true);
    }

    /// <summary>Counts a play of the current game.</summary>
    public void EndMiniGamePlay() => GetMiniGame()?.EndPlay();

    /// <summary>Marks the current game as finished, because the player has won everything in it.</summary>
    public void EndMinigame() => GetMiniGame()?.EndGame();

    public bool isMinigameEnd() => GetMiniGame()?.IsEnd ?? true;
}
