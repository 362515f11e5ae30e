namespace Kettlorum.Game.Minigames;

/// <remarks>What a game brings along, which is fetched when it is first played and let go before a day begins.</remarks>
public sealed partial class MiniGameManager
{
    public void ShowPopup(Action<SceneObject?>? action = null)
    {
        // Its season may have begun this very second.
        TryUnlockMiniGame();
        ShowPopup(current_minigame_id, action);
    }

    /// <param name="minigame_id">Which game.</param>
    /// <param name="action">Gets its popup before it starts; null when there is none.</param>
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

    static void Hand(SceneObject? popup, Action<SceneObject?>? action)
    {
        if (popup is null)
            MyLogger.LogError("There is no popup for this game.");
        try
        {
            action?.Invoke(popup);
        }
        catch (Exception fault)
        {
            Log.Error("Filling the popup of a game", fault);
        }
    }

    public void LoadAsset(Action<bool>? onAssetLoaded = null) => LoadAsset(current_minigame_id, onAssetLoaded);

    /// <summary>Answers once, whether it is there.</summary>
    public void LoadAsset(MiniGame id, Action<bool>? onAssetLoaded = null)
    {
        if (GetMiniGame(id) is { } game)
            game.Load(resources => onAssetLoaded?.Invoke(resources is not null));
        else
            onAssetLoaded?.Invoke(false);
    }

    /// <summary>Answers once.</summary>
    public void UnloadAsset(Action? onAssetUnload = null)
    {
        if (GetMiniGame() is { } game)
            game.Unload(onAssetUnload);
        else
            onAssetUnload?.Invoke();
    }

    /// <summary>One of the game's own sounds, else the one that all know by this id.</summary>
    public SoundSource? PlayFx(string id, bool loop = false, float delay = 0) =>
        id.Length == 0 ? null : Sounds.PlayFX(id, loop, delay);

    public void PlayMusic(string id, float volume = 1) => Sounds.PlayMusic(id, volume);

    /// <summary>Event shops open a game in whose season nobody is.</summary>
    SoundManagerAddressableInteface Sounds => GetMiniGame()?.loaded_asset ?? MinigameResources.None;
}
