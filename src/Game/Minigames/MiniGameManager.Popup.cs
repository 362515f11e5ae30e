namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part loads a game's popup and sounds when it's first opened, and unloads them before a day begins.
/// </remarks>
public sealed partial class MiniGameManager
{
    public void ShowPopup(Action<SceneObject?>? action = null)
    {
        // If the game's season began only a moment ago, the game has to be reset first.
        TryUnlockMiniGame();
        ShowPopup(current_minigame_id, action);
    }

    /// <param name="action">Called with the game's popup before it starts, or with null if there is none.</param>
    public void ShowPopup(MiniGame minigame_id, Action<SceneObject?>? action = null)
    {
        var isWaitedFor = GetMiniGame(minigame_id) is { loaded_asset: null };
        if (isWaitedFor)
            LoadingManager.instance.ShowLoading();
        LoadAsset(
            minigame_id,
            _ =>
            {
                if (isWaitedFor)
                    LoadingManager.instance.HideLoading();
                Hand(
                    minigame_id,
                    GetMiniGame(minigame_id)?.loaded_asset is { } resources ? Open(minigame_id, resources) : null,
                    action
                );
            }
        );
    }

    SceneObject Open(MiniGame minigame_id, MinigameResources resources)
    {
        var popup = PopupManager.instance.ShowPopup(resources.popup, $"{minigame_id}");
        open = (minigame_id, popup);
        return popup;
    }

    static void Hand(MiniGame minigame_id, SceneObject? popup, Action<SceneObject?>? action)
    {
        if (popup is null)
            Log.Error($"Popup minigame {minigame_id} was not found");
        try
        {
            action?.Invoke(popup);
        }
        catch (Exception exception)
        {
            Log.Error("Caught PM callback error", exception);
        }
    }

    public void LoadAsset(Action<bool>? onAssetLoaded = null) => LoadAsset(current_minigame_id, onAssetLoaded);

    /// <summary>Loads a game. The callback is called once, with false if the game can't be loaded.</summary>
    public void LoadAsset(MiniGame id, Action<bool>? onAssetLoaded = null)
    {
        if (GetMiniGame(id) is { } game)
            game.Load(resources => onAssetLoaded?.Invoke(resources is not null));
        else
            onAssetLoaded?.Invoke(false);
    }

    /// <summary>Unloads the current game. The callback is called once.</summary>
    public void UnloadAsset(Action? onAssetUnload = null)
    {
        if (GetMiniGame() is { } game)
            game.Unload(onAssetUnload);
        else
            onAssetUnload?.Invoke();
    }

    /// <summary>
    /// Plays a sound of the current game. If the game has no sound with this ID, the common sound is played.
    /// </summary>
    public SoundSource? PlayFx(string id, bool loop = false, float delay = 0) =>
        id.Length == 0 ? null : Sounds.PlayFX(id, loop, delay);

    public void PlayMusic(string id, float volume = 1) => Sounds.PlayMusic(id, volume);

    /// <summary>
    /// The sounds of the current game. There may be none, because the market boat can also open a game while the stall
    /// is closed.
    /// </summary>
    SoundManagerAddressableInteface Sounds => GetMiniGame()?.loaded_asset ?? MinigameResources.None;
}
