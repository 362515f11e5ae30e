namespace Kettlorum.Game;

/// <summary>
/// Stands on a popup of the day: time and sounds stand still until it has gone, however it goes. The scene may take it away before it has
/// closed.
/// </summary>
sealed class Standstill : Component
{
    bool isOver;

    protected override void Created()
    {
        TimeManager.instance.Pause();
        SoundManager.instance.PauseAll();
    }

    protected override void Destroyed() => End();

    /// <summary>For a popup that leads on as it closes: what comes next must find the day running.</summary>
    internal void End()
    {
        if (isOver || !TimeManager.Exists || !SoundManager.Exists) return;
        isOver = true;
        TimeManager.instance.Unpause();
        SoundManager.instance.ResumeAll();
    }
}
