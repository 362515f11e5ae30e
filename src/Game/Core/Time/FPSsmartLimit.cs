namespace Kettlorum.Game.Core;

/// <summary>
/// Chooses how many frames a second the game shows. It measures in the busy scenes, and a machine that cannot keep up goes down to an
/// even 30, until the game is closed or the player asks for more in the settings. What he has chosen there stays.
/// </summary>
public sealed class FPSsmartLimit : OnePerGame<FPSsmartLimit>
{
    /// <summary>A choice for this machine, so it stays out of the save store and its cloud copies.</summary>
    const string saveFps_id = "FPSsmartLimit_currentFPS_id";

    /// <summary>The player has chosen it himself.</summary>
    const string isChosen_id = "FPSsmartLimit_isChosen_id";

    const float Enough = 50;

    /// <summary>A shorter visit says nothing: one hiccup would weigh too much.</summary>
    const float LeastSeconds = 20;

    internal const int Full = 60;
    internal const int Half = 30;

    readonly List<float> previousData = [];
    bool CaptureFPS;
    double initTime;
    long initFpsCount;

    /// <summary>The scenes worth measuring in.</summary>
    public IReadOnlyList<string> ScenesEvaluate = [];

    public Action? InitCaptureFPS;
    public Action? EndCaptureFPS;
    public Action<float>? EndValidateFPS;

    /// <summary>The scene that was entered last.</summary>
    public string current_scene { get; private set; } = "";

    public int Current_FPS
    {
        get => Preferences.Player.Integer(saveFps_id, Full);
        set
        {
            Loop.FramesPerSecond = value;
            // What was measured so far would undo the player's choice at the next change of scene.
            CaptureFPS = false;
            previousData.Clear();
            Preferences.Player.Set(saveFps_id, value);
            Preferences.Player.Set(isChosen_id, 1);
        }
    }

    protected override void FirstCreated()
    {
        InitCaptureFPS = Init_CaptureFPS;
        EndCaptureFPS = End_CaptureFPS;
        EndValidateFPS = End_ValidateFPS;
        // What was too much for the machine yesterday may have been an update in the background.
        if (Preferences.Player.Integer(isChosen_id) == 0)
            Preferences.Player.Set(saveFps_id, Full);
        Loop.FramesPerSecond = Current_FPS;
    }

    public void OnEnterScene(string scene)
    {
        current_scene = scene;
        if (ScenesEvaluate.Contains(scene))
            InitCaptureFPS?.Invoke();
    }

    public void InitChangeScene()
    {
        if (!CaptureFPS)
            return;
        EndCaptureFPS?.Invoke();
        ConfigActionFPS();
    }

    public void Init_CaptureFPS()
    {
        if (CaptureFPS || Current_FPS < Full || Preferences.Player.Integer(isChosen_id) == 1)
            return;
        // Real time: a day that runs by quickly says nothing of the machine.
        CaptureFPS = true;
        initTime = Time.RealNow;
        initFpsCount = Time.Frame;
    }

    public void End_CaptureFPS()
    {
        if (!CaptureFPS)
            return;
        CaptureFPS = false;
        var seconds = Time.RealNow - initTime;
        if (seconds >= LeastSeconds)
            previousData.Add((float)((Time.Frame - initFpsCount) / seconds));
    }

    public void ConfigActionFPS()
    {
        if (previousData.Count == 0)
            return;
        var average = previousData.Sum() / previousData.Count;
        previousData.Clear();
        EndValidateFPS?.Invoke(average);
    }

    public void End_ValidateFPS(float fps)
    {
        Current_FPS = fps < Enough ? Half : Full;
        Preferences.Player.Set(isChosen_id, 0);
    }
}
