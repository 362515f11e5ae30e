namespace Kettlorum.Game.Minigames;

/// <summary>What has to be loaded for a game of the stall: its popup, and sounds that only this game has.</summary>
public sealed record MinigameResources(Template popup) : SoundManagerAddressableInteface
{
    /// <summary>The popup of each game. For a new game, add a row.</summary>
    static readonly Dictionary<MiniGame, Template> popups = new()
    {
        [MiniGame.MemoryGameHall] = Of<PopupMemoryGame>,
        [MiniGame.PokerGameXmas] = Of<PopupPokerGame>,
        [MiniGame.GardenGame] = Of<PopupGardenGame>,
        [MiniGame.MergeGame] = Of<PopupMergeGame>,
    };

    public IReadOnlyList<SoundManager.MusicDTO> sound_music { get; init; } = [];
    public IReadOnlyList<SoundManager.EffectDTO> sound_effects { get; init; } = [];

    /// <summary>Returns true if the game has a popup. A game without one never opens.</summary>
    internal static bool Has(MiniGame id) => popups.ContainsKey(id);

    /// <summary>Used while no game is loaded. It has no sounds of its own, so the common ones are played.</summary>
    internal static readonly MinigameResources None = new(static _ => { });

    static void Of<T>(SceneObject root)
        where T : UiPopup, new() => root.Add(new T());

    internal static AssetReference<MinigameResources> Of(MiniGameTable.Game game) =>
        new(
            $"minigames/{game.Look}",
            () => Task.FromResult(popups.TryGetValue(game.Id, out var popup) ? new MinigameResources(popup) : null)
        );
}
