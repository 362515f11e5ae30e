namespace Kettlorum.Game.Interface;

/// <remarks>
/// The start-up: eleven phases, one after the other, each of which brings up a service. What a phase does stands in
/// <c>GameManager.Phases.cs</c>; where it leads, in <c>GameManager.FirstPlay.cs</c>.
/// </remarks>
public sealed partial class GameManager
{
    static readonly BootPhase[] phases =
    [
        BootPhase.PreLoadLocalization,
        BootPhase.Localization,
        BootPhase.Authenticate1,
        BootPhase.Authenticate2,
        BootPhase.Data,
        BootPhase.Purchasing,
        BootPhase.Resources1,
        BootPhase.Resources2,
        BootPhase.Ads,
        BootPhase.PostQueue,
        BootPhase.Complete,
    ];

    int iPhase = -1;

    public delegate void OnPhaseChange(BootPhase phase);
    public delegate void OnPhaseError(BootPhase phase, string error_msg);

    public event OnPhaseChange? onPhaseChange;

    /// <summary>The start-up has failed and goes no further.</summary>
    public event OnPhaseError? onPhaseError;

    /// <summary>Starts up from the first phase, also a second time after everything was reset.</summary>
    public void Restart()
    {
        iPhase = -1;
        ForgetWhereHeWas();
        GoOn();
    }

    /// <summary>He does not go back by the way he came. Else each cafe would lead to the duel or the truck that he has left, and out of it to a season's own map.</summary>
    internal static void ForgetWhereHeWas()
    {
        ScreenGameLoader.destination = ScreenGameLoader.Destination.Single;
        ScreenStageLoader.MAP_STAGE_SELECTION = ScreenStageLoader.MAP_STAGE.NORMAL;
    }

    public void NextPhase() => NextPhase(success: true, error_msg: "");

    public void NextPhase(bool success, string error_msg)
    {
        if (success)
            EnterPhase(phases[++iPhase]);
        else
            onPhaseError.TellEach(follower => follower(phases[iPhase], error_msg));
    }

    /// <summary>Begins the next phase in the next frame, so that the player sees where the start-up is.</summary>
    void GoOn() => After(0, NextPhase);

    void EnterPhase(BootPhase phase)
    {
        onPhaseChange.TellEach(follower => follower(phase));
        Tracking.Log($"boot_phase: {phase}");
        Run(WorkOf(phase));
    }
}
