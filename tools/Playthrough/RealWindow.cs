using System.Diagnostics;
using System.Numerics;

namespace Kettlorum.Tools;

/// <summary>
/// The game as it stands on somebody's desk. It is played between two frames, while its window waits, and tapped with the screen's own pointer: what a tap
/// does not reach there, no player reaches.
/// </summary>
/// <param name="today">So that the same season is on whenever this is done.</param>
/// <param name="speed">How many times faster a day passes.</param>
sealed class RealWindow(DateTimeOffset today, float speed) : TestGame(today)
{
    static readonly TimeSpan longestFrame = TimeSpan.FromMinutes(1);

    const int FramesToAim = 4;
    const int FramesUntilHeard = 120;

    readonly SemaphoreSlim shown = new(0);
    readonly SemaphoreSlim wanted = new(0);
    volatile bool isOver;

    /// <summary>Told after each frame.</summary>
    internal event Action? Shown;

    /// <summary>Opens the window and returns when it is closed again.</summary>
    /// <param name="play">What the player does from the first frame on. Then he closes the window.</param>
    internal int Open(string player, Action play)
    {
        var hand = new Thread(() =>
        {
            shown.Wait();
            play();
            isOver = true;
            Window.Close();
            wanted.Release();
        });
        Scenes.Opened += Attend;
        hand.Start();
        return (int)
            System.Reflection.Assembly.Load("Kettlorum").EntryPoint!.Invoke(null, [new[] { "--player", player }])!;
    }

    /// <summary>Sits down before the first scene.</summary>
    void Attend(Scene first)
    {
        Scenes.Opened -= Attend;
        SceneObject.Build<Seat>("seat", static seat => seat.Add(new Seat())).Run(Watch());
    }

    IEnumerator<object?> Watch()
    {
        while (!isOver)
        {
            yield return Wait.FrameEnd;
            shown.Release();
            wanted.Wait();
        }
    }

    sealed class Seat : Component
    {
        protected override void Created() => Object.OutliveScenes();
    }

    public override void Frame(Action? draw = null)
    {
        if (GenericLogic.Current is { IsRunning: true } && Time.Scale == 1)
            TimeManager.instance.SetSpeed(speed);
        wanted.Release();
        if (!shown.Wait(longestFrame))
            throw Stuck("The window stands still.");
        Calendar.Advance(TimeSpan.FromSeconds(Time.RealDelta));
        Shown?.Invoke();
    }

    public override void Play(float seconds)
    {
        for (var left = seconds; left > 0; left -= Math.Max(Time.Delta, Time.RealDelta))
            Frame();
    }

    /// <summary>A button that springs up is smaller than a pixel at first: nobody hits it then. Once the day runs, the cook is quick.</summary>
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
