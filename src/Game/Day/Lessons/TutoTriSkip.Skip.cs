namespace Kettlorum.Game.Guides;

/// <remarks>In a day, a tap on it goes on with the lesson.</remarks>
public sealed partial class TutoTriSkip
{
    /// <summary>Null where somebody else listens to the tap.</summary>
    public TutorialManager? tutorial_manager;

    public void Skip()
    {
        if (Object.ActiveInTree)
            tutorial_manager?.SkipPhase();
    }
}
