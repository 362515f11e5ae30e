namespace Kettlorum.Game.Day;

/// <summary>
/// The loading screen between the map of cafes and a cafe, in both directions. The loading happens while the curtain is
/// closed. The caller must first set where the player goes, with the static properties below. If the cafe can't be
/// loaded, the player returns to the map.
/// </summary>
public sealed class ScreenStageLoader : Component
{
    public enum LOAD_MODE
    {
        UNLOAD,
        LOAD,
        RELOAD,
    }

    public enum LEVEL_STAGE
    {
        NORMAL,
        FOODTRUCK,
    }

    public enum MAP_STAGE
    {
        NORMAL,
        SALTMERE,
        HERITAGE,
    }

    sealed class Ticket
    {
        public LOAD_MODE Mode = LOAD_MODE.LOAD;
        public MAP_STAGE Map;
    }

    static readonly PerGame<Ticket> ticket = new(static () => new());

    /// <summary>
    /// Says whether the player enters a cafe, leaves it, or enters it again. After each use, this returns to
    /// <see cref="LOAD_MODE.LOAD"/>.
    /// </summary>
    public static LOAD_MODE FLAG_LOAD_MODE
    {
        get => ticket.Value.Mode;
        set => ticket.Value.Mode = value;
    }

    /// <summary>Says whether the player goes into a cafe or onto the truck.</summary>
    public static LEVEL_STAGE LEVEL_STAGE_SELECTION
    {
        get => FoodtruckManager.instance.IsFoodtruck ? LEVEL_STAGE.FOODTRUCK : LEVEL_STAGE.NORMAL;
        set => FoodtruckManager.instance.IsFoodtruck = value == LEVEL_STAGE.FOODTRUCK;
    }

    /// <summary>The map to return to.</summary>
    public static MAP_STAGE MAP_STAGE_SELECTION
    {
        get => ticket.Value.Map;
        set => ticket.Value.Map = value;
    }

    protected override void Started()
    {
        var mode = FLAG_LOAD_MODE;
        FLAG_LOAD_MODE = LOAD_MODE.LOAD;
        if (mode == LOAD_MODE.UNLOAD)
            StartRoutine(IUnload());
        else if (mode == LOAD_MODE.RELOAD)
            StartRoutine(IReload());
        else
            Load();
        AddressableSuitsManager.instance.Unload();
        MiniGameManager.instance.UnloadAsset();
    }

    public void Load()
    {
        if (CheckSecurityValidations())
            StartRoutine(ILoad());
        else
            OnLoadCacheFailed();
    }

    /// <summary>Returns true if the player may enter. Otherwise, reports the reason as an error.</summary>
    public static bool CheckSecurityValidations()
    {
        if (DayKind.Today.WhyClosed is not { } reason)
            return true;
        Tracking.LogError(new InvalidOperationException(reason));
        return false;
    }

    /// <summary>Updates the settings of the days, then loads the content of the cafe.</summary>
    static IEnumerator<object?> ILoad()
    {
        yield return IClean();
        yield return PopupManager.instance.Preload(PopupManager.PreloadSet.LevelMap);
        if (!DayKind.Today.RefreshDays())
        {
            OnLoadCacheFailed();
            yield break;
        }
        DLCManager.instance.Load(DayKind.Today.Stage, DLCManager.ResourceId.All, OnLoadCacheSucceed, OnLoadCacheFailed);
    }

    /// <summary>Called when the content has been loaded. A new player goes straight on into the first day.</summary>
    public static void OnLoadCacheSucceed()
    {
        if (!GameManager.FLAG_PLAY_FT)
        {
            GameManager.instance.GotoScene(DayKind.Today.SceneAfter);
            return;
        }
        GameManager.FLAG_PLAY_FT = false;
        ScreenGameLoader.Enter(ScreenGameLoader.Destination.Single);
    }

    public static void OnLoadCacheFailed()
    {
        LEVEL_STAGE_SELECTION = LEVEL_STAGE.NORMAL;
        GoToMap();
    }

    static IEnumerator<object?> IUnload()
    {
        FoodtruckManager.instance.IsFoodtruck = false;
        yield return DLCManager.instance.Clean();
        yield return IClean();
        yield return PopupManager.instance.Preload(PopupManager.PreloadSet.MainMenu);
        GoToMap();
    }

    IEnumerator<object?> IReload()
    {
        yield return DLCManager.instance.Clean();
        Load();
    }

    /// <summary>Clears all pools, because the next scene doesn't need the objects in them.</summary>
    static IEnumerator<object?> IClean()
    {
        SimplePoolManager.Current?.Clear();
        Pool.ClearAll();
        yield return null;
    }

    static void GoToMap()
    {
        // The long table may have ended while the player was in the cafe.
        if (MAP_STAGE_SELECTION == MAP_STAGE.HERITAGE && !TimerEventManager.instance.IsActive(TimerEvent.HERITANCE25))
            MAP_STAGE_SELECTION = MAP_STAGE.NORMAL;
        GameManager.instance.GotoScene(
            MAP_STAGE_SELECTION switch
            {
                MAP_STAGE.SALTMERE => "StageSaltmereMap",
                MAP_STAGE.HERITAGE => "StageHeritageDayMap",
                _ => "StageMap",
            }
        );
    }
}
