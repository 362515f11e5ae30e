namespace Kettlorum.Game.Minigames;

/// <summary>What a game of the stall brings along: its popup, and sounds that only it has.</summary>
public sealed record MinigameResources(Template popup) : SoundManagerAddressableInteface
{
    /// <summary>A new game is a new row.</summary>
    static readonly Dictionary<MiniGame, Template> popups = new()
    {
        [MiniGame.MemoryGameHall] = Of<PopupMemoryGame>,
        [MiniGame.PokerGameXmas] = Of<PopupPokerGame>,
        [MiniGame.GardenGame] = Of<PopupGardenGame>,
        [MiniGame.MergeGame] = Of<PopupMergeGame>,
    };

    public IReadOnlyList<SoundManager.MusicDTO> sound_music { get; init; } = [];
    public IReadOnlyList<SoundManager.EffectDTO> sound_effects { get; init; } = [];

    /// <summary>A game without a popup is closed.</summary>
    internal static bool Has(MiniGame id) => popups.ContainsKey(id);

    /// <summary>Brings nothing along: all is heard from the game's own table.</summary>
    internal static readonly MinigameResources None = new(static _ => { });

    static void Of<T>(SceneObject root)
        where T : UiPopup, new() => root.Add(new T());

    internal static AssetReference<MinigameResources> Of(MiniGameTable.Game game) =>
        new(
            $"minigames/{game.Look}",
            () => Task.FromResult(popups.TryGetValue(game.Id, out var popup) ? new MinigameResources(popup) : null)
        );
}
