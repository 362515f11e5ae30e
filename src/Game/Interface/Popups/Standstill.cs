namespace Kettlorum.Game.Interface;

/// <summary>
/// Stands on whatever holds a day: time and sounds stand still until it has gone, however it goes. Several may lie over each other, and the day goes on
/// with the last of them. The scene may take it away before it has closed.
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

    /// <summary>For whatever leads on as it closes: what comes next must find the day running.</summary>
    internal void End()
    {
        if (isOver || !TimeManager.Exists || !SoundManager.Exists)
            return;
        isOver = true;
        Remove();
        if (Scenes.FindAll<Standstill>().Any())
            return;
        TimeManager.instance.Unpause();
        SoundManager.instance.ResumeAll();
    }
}
