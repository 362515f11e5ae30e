namespace Kettlorum.Game.Guides;

/// <remarks>During a day, a tap on the arrow continues the lesson.</remarks>
public sealed partial class TutoTriSkip
{
    /// <summary>The lesson to continue, or null if other code handles the tap.</summary>
    public TutorialManager? tutorial_manager;

    public void Skip()
    {
        if (Object.ActiveInTree)
            tutorial_manager?.SkipPhase();
    }
}
