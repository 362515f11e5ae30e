using System.Diagnostics;
using System.Numerics;

namespace Kettlorum.Tools;

/// <summary>
/// The game in its real window. It is played between two frames, while the window waits, and is clicked with the
/// pointer of the operating system. So a test can reach only what a player can reach.
/// </summary>
/// <param name="today">The date in the game, so that the season does not depend on when this runs.</param>
/// <param name="speed">How many times faster than normal a day runs.</param>
sealed class RealWindow(DateTimeOffset today, float speed) : TestGame(today)
{
    static readonly TimeSpan longestFrame = TimeSpan.FromMinutes(1);

    const int FramesToAim = 4;
    const int FramesUntilHeard = 120;

    readonly SemaphoreSlim frameShown = new(0);
    readonly SemaphoreSlim frameRequested = new(0);
    volatile bool isOver;

    /// <summary>Raised after each frame.</summary>
    internal event Action? Shown;

    /// <summary>Opens the window and returns when it is closed again.</summary>
    /// <param name="play">What the player does, from the first frame on. The window closes when it returns.</param>
    internal int Open(string player, Action play)
    {
        var playThread = new Thread(() =>
        {
            frameShown.Wait();
            play();
            isOver = true;
            Window.Close();
            frameRequested.Release();
        })
        {
            // If the window can't open, no frame is ever shown, and this thread would keep the program running.
            IsBackground = true,
        };
        Scenes.Opened += OnFirstScene;
        playThread.Start();
        return (int)
            System.Reflection.Assembly.Load("Kettlorum").EntryPoint!.Invoke(null, [new[] { "--player", player }])!;
    }

    /// <summary>Starts to watch the frames as soon as the first scene opens.</summary>
    void OnFirstScene(Scene first)
    {
        Scenes.Opened -= OnFirstScene;
        SceneObject.Build<FrameSync>("seat", static root => root.Add(new FrameSync())).StartRoutine(SyncFrames());
    }

    IEnumerator<object?> SyncFrames()
    {
        while (!isOver)
        {
            yield return Wait.FrameEnd;
            frameShown.Release();
            frameRequested.Wait();
        }
    }

    sealed class FrameSync : Component
    {
        protected override void Created() => Object.OutliveScenes();
    }

    public override void Frame(Action? draw = null)
    {
        if (GenericLogic.Current is { IsRunning: true } && Time.Scale == 1)
            TimeManager.instance.SetSpeed(speed);
        frameRequested.Release();
        if (!frameShown.Wait(longestFrame))
            throw Stuck("The window stands still.");
        Calendar.Advance(TimeSpan.FromSeconds(Time.RealDelta));
        Shown?.Invoke();
    }

    public override void Play(float seconds)
    {
        for (var left = seconds; left > 0; left -= Math.Max(Time.Delta, Time.RealDelta))
            Frame();
    }

    /// <summary>
    /// Waits for some frames before it clicks, because a button that is still growing can be smaller than a pixel.
    /// During a day it does not wait.
    /// </summary>
    public override void Tap(Vector2 at)
    {
        for (var left = FramesToAim; left > 0 && GenericLogic.Current is not { IsRunning: true }; left--)
            Frame();
        var pixel = View.ToPixels(at);
        using (
            var pointer = Process.Start("xdotool", ["mousemove", $"{(int)pixel.X}", $"{(int)pixel.Y}", "click", "1"])
        )
            pointer.WaitForExit();
        for (var left = FramesUntilHeard; left > 0; left--)
        {
            Frame();
            if (Pointer.WasPressed)
                return;
        }
        throw Stuck($"A tap at {pixel} was not heard.");
    }
}
