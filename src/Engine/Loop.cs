namespace Kettlorum.Engine;

/// <summary>
/// The game loop. Each call of <see cref="RunFrame"/> runs one frame. The window calls it about 60 times a second, and
/// a test as often as it needs to.
/// </summary>
public static class Loop
{
    public static bool IsRunning { get; private set; }

    /// <summary>
    /// How many games have ended in this process. <see cref="PerGame{T}"/> uses this to notice that a new game has
    /// begun.
    /// </summary>
    internal static long SessionNumber { get; private set; }

    /// <summary>
    /// The frame rate that the window aims for. The actual rate may be higher, because each frame is shown for a whole
    /// number of display refreshes.
    /// </summary>
    public static int FramesPerSecond { get; set; } = 60;

    /// <summary>
    /// Runs one frame: advances the game by <paramref name="seconds"/> of real time, then draws it unless <paramref
    /// name="draw"/> is null.
    /// </summary>
    public static void RunFrame(float seconds, Action? draw = null)
    {
        IsRunning = true;
        try
        {
            Time.Advance(seconds);
            Keys.Advance();
            Pointer.Advance();
            Lifecycle.Start();
            while (Time.TakeFixedStep())
            {
                Lifecycle.FixedStep();
                Physics.Step();
            }
            Lifecycle.Step();
            DelayedCalls.Advance();
            Routines.Advance();
            Tweens.Advance();
            Animators.Advance();
            Sound.Advance();
            Lifecycle.LateStep();
            Lifecycle.Start(); // Components added during this frame start before they're first drawn.
            Layouts.UpdateAll();
            Routines.EndFrame();
            draw?.Invoke();
            Lifecycle.CleanUp();
            Scenes.OpenAndCloseScenes();
        }
        finally
        {
            IsRunning = false;
        }
    }

    /// <summary>
    /// Ends the game and clears its static state, so that another game can start in the same process.
    /// </summary>
    public static void Reset()
    {
        Scenes.Reset();
        DelayedCalls.Reset();
        Routines.Reset();
        Lifecycle.Reset();
        Tweens.Reset();
        Animators.Reset();
        Layouts.Reset();
        Sound.Reset();
        Physics.Reset();
        Pointer.Reset();
        Keys.Reset();
        StaticEvents.Reset();
        Window.Reset();
        View.Reset();
        Pictures.Reset();
        Time.Reset();
        Notices.Reset();
        Log.Reset();
        FramesPerSecond = 60;
        SessionNumber++;
    }
}
