namespace Kettlorum.Game.Interface;

/// <summary>
/// Changes scenes. All changes go through <see cref="GotoScene"/>: the curtain closes, open popups are destroyed, the
/// scene loads, its music starts, and the curtain opens.
/// </summary>
public sealed partial class GameManager : OnePerGame<GameManager>
{
    /// <summary>The frame rate while the scene changes. Behind the curtain, nobody would notice a higher one.</summary>
    public const int COOLDOWN_FRAMERATE = 30;

    /// <summary>Null until this component has started.</summary>
    CurtainManager? curtain;

    /// <summary>
    /// True if the curtain has closed for a change of scene, and must open when the new scene is there.
    /// </summary>
    bool flagOpenCurtain;

    public delegate void OnLevelIsLoading(string scene);

    /// <summary>Raised when the curtain has closed and a scene begins to load.</summary>
    public event OnLevelIsLoading? onLevelIsLoading;

    /// <summary>Always true. If it were false, a running day would stand still.</summary>
    public bool IsRunning { get; } = true;

    /// <summary>The scene that was loaded last.</summary>
    public string CurrentScene { get; private set; } = "";

    /// <summary>The scene that was requested last. It's either visible or still loading.</summary>
    public string TempScene { get; private set; } = "";

    protected override void InstanceCreated() => Loop.FramesPerSecond = COOLDOWN_FRAMERATE;

    protected override void Enabled()
    {
        Scenes.Opened += OnSceneLoaded;
        Window.MinimisedChanged += TrackingAnalManager.Instance.OnAppPause;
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
        Window.MinimisedChanged -= TrackingAnalManager.Instance.OnAppPause;
        // The end of a session is normally reported when the window is minimised. Closing the window doesn't minimise
        // it first, so the end is reported here.
        TrackingAnalManager.Instance.OnAppPause(true);
        if (curtain is null)
            return;
        curtain.onCurtainClose -= OnCurtainClose;
        curtain.onCurtainOpen -= OnCurtainOpen;
    }

    /// <summary>
    /// Replaces the current scene with another one. If yet another scene is requested before this one is shown, only
    /// the later one appears.
    /// </summary>
    public void GotoScene(string name)
    {
        if (!Scenes.IsDefined(name))
        {
            Log.Error($"There is no scene '{name}', so the current scene stays.");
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
        onLevelIsLoading.Raise(handler => handler(TempScene));
        flagOpenCurtain = true;
        PopupManager.instance.ForceDestroyPopups();
        Scenes.Load(TempScene);
    }

    void OnSceneLoaded(Scene scene)
    {
        CurrentScene = scene.Name;
        if (flagOpenCurtain && !IsSuperseded(scene))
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

    /// <summary>Plays the scene's music again after a popup with its own music has closed.</summary>
    internal static void PlayMusicAgain()
    {
        if (GetMusicByScene(Scenes.Current, out var music))
            SoundManager.instance.PlayMusic(music);
    }

    /// <summary>
    /// Returns true if another scene was requested while this one was loading. In that case, the curtain is already
    /// closing again, and must not open before the other scene has loaded.
    /// </summary>
    bool IsSuperseded(Scene scene) => CurtainManager.instance.State == UiCurtain.CLOSING && scene.Name != TempScene;

    void OnCurtainOpen()
    {
        Loop.FramesPerSecond = FPSsmartLimit.instance.Current_FPS;
        FPSsmartLimit.instance.OnEnterScene(TempScene);
    }
}
