namespace Kettlorum.Game.Interface;

/// <summary>
/// Pauses the game while the popup that it's added to is open. If several popups do this, time and sounds continue when
/// the last one is gone, even if it was destroyed with its scene instead of being closed.
/// </summary>
sealed class PauseWhileOpen : Component
{
    bool isOver;

    protected override void Created()
    {
        TimeManager.instance.Pause();
        SoundManager.instance.PauseAll();
    }

    protected override void Destroyed() => End();

    /// <summary>
    /// Ends the pause while the popup is still open. For popups that lead to something for which the game must be
    /// running.
    /// </summary>
    internal void End()
    {
        if (isOver || !TimeManager.Exists || !SoundManager.Exists)
            return;
        isOver = true;
        Remove();
        if (Scenes.FindAll<PauseWhileOpen>().Any())
            return;
        TimeManager.instance.Unpause();
        SoundManager.instance.ResumeAll();
    }
}
