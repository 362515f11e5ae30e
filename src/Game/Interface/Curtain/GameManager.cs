namespace Kettlorum.Game.Interface;

/// <summary>
/// Leads the game from scene to scene: <see cref="GotoScene"/> is the only way. The curtain closes, the open popups go, the scene loads,
/// its music begins, and the curtain opens.
/// </summary>
public sealed partial class GameManager : OnePerGame<GameManager>
{
    /// <summary>Frames a second while a scene changes: nobody sees more behind a curtain.</summary>
    public const int COOLDOWN_FRAMERATE = 30;

    /// <summary>Null until this has started.</summary>
    CurtainManager? curtain;

    /// <summary>A change has closed the curtain, and the scene that comes will open it.</summary>
    bool flagOpenCurtain;

    public delegate void OnLevelIsLoading(string scene);

    /// <summary>The curtain is closed, and a scene begins to load.</summary>
    public event OnLevelIsLoading? onLevelIsLoading;

    /// <summary>Levels stand still while this is false.</summary>
    public bool IsRunning { get; } = true;

    /// <summary>The scene that was loaded last.</summary>
    public string CurrentScene { get; private set; } = "";

    /// <summary>The scene that was asked for last: the one that is shown, or is on its way.</summary>
    public string TempScene { get; private set; } = "";

    protected override void FirstCreated() => Loop.FramesPerSecond = COOLDOWN_FRAMERATE;

    protected override void Enabled()
    {
        Scenes.Opened += OnSceneLoaded;
        Window.PutAway += TrackingAnalManager.Instance.OnAppPause;
    }

    protected override void Started()
    {
        curtain = CurtainManager.instance;
        curtain.onCurtainClose += OnCurtainClose;
        curtain.onCurtainOpen += OnCurtainOpen;
    }

    protected override void Disabled()
    {
        Scenes.Opened -= OnSceneLoaded;
        Window.PutAway -= TrackingAnalManager.Instance.OnAppPause;
        // Whoever closes the game has not put it away before.
        TrackingAnalManager.Instance.OnAppPause(true);
        if (curtain is null)
            return;
        curtain.onCurtainClose -= OnCurtainClose;
        curtain.onCurtainOpen -= OnCurtainOpen;
    }

    /// <summary>Asked again on the way, it goes to the last one named, and to that alone.</summary>
    public void GotoScene(string name)
    {
        if (!Scenes.Knows(name))
        {
            Log.Error($"There is no way to the scene '{name}'.");
            return;
        }
        Tracking.Log($"Goto screen from {TempScene} to {name}");
        FPSsmartLimit.instance.InitChangeScene();
        TempScene = name;
        CurtainManager.instance.Close(name);
        Loop.FramesPerSecond = COOLDOWN_FRAMERATE;
    }

    void OnCurtainClose()
    {
        onLevelIsLoading.TellEach(follower => follower(TempScene));
        flagOpenCurtain = true;
        PopupManager.instance.ForceDestroyPopups();
        Scenes.Load(TempScene);
    }

    void OnSceneLoaded(Scene scene)
    {
        CurrentScene = scene.Name;
        if (flagOpenCurtain && !IsOvertaken(scene))
        {
            flagOpenCurtain = false;
            CurtainManager.instance.Open();
        }
        if (GetMusicByScene(scene, out var musicId))
            SoundManager.instance.PlayMusic(musicId);
        else if (scene.Name == "BootRe")
            SoundManager.instance.StopMusic();
        Tracking.LogKey("current_screen", scene.Name);
    }

    /// <summary>While it loaded, another was asked for: the curtain is closing for that one, which will open it.</summary>
    bool IsOvertaken(Scene scene) => CurtainManager.instance.State == UiCurtain.CLOSING && scene.Name != TempScene;

    void OnCurtainOpen()
    {
        Loop.FramesPerSecond = FPSsmartLimit.instance.Current_FPS;
        FPSsmartLimit.instance.OnEnterScene(TempScene);
    }
}
