namespace Kettlorum.Game.Interface;

/// <remarks>
/// Adds the states of a popup: entering, entered, exiting, exited. The player can only use it in the state "entered".
/// Fades run on real time, because many popups open while the game is paused.
/// </remarks>
public partial class UiPopup
{
    public const string ENTERING = "entering";
    public const string ENTERED = "entered";
    public const string EXITING = "exiting";
    public const string EXITED = "exited";

    const float FadeSeconds = .3f;

    string state = "";

    public string GetState() => state;

    public void Enter()
    {
        GotoState(ENTERING);
        DoEnter();
    }

    protected virtual void DoEnter() => FadeTo(1).Then(OnEnter);

    protected void OnEnter() => GotoState(ENTERED);

    public void Exit()
    {
        GotoState(EXITING);
        DoExit();
    }

    protected virtual void DoExit()
    {
        Tweens.Kill(fadeGroup);
        FadeTo(0).Then(OnExit);
        foreach (var overrider in overriders)
            overrider.IsOn = false;
        if (auto_clear_particles)
            ClearParticles();
    }

    protected void OnExit()
    {
        GotoState(EXITED);
        Tracking.Log($"HidePopup Fab {id}");
    }

    protected void GotoState(string name)
    {
        OnStateExit(state);
        state = name;
        OnStateEnter(name);
    }

    protected virtual void OnStateEnter(string name)
    {
        switch (name)
        {
            case ENTERING:
                PopupManager.instance.InitRegisterPopup(this);
                cg.Interactable = false;
                break;
            case ENTERED:
                cg.Interactable = true;
                break;
            case EXITING:
                cg.Interactable = false;
                break;
            case EXITED:
                OnCloseEvent?.Invoke();
                PopupManager.instance.EndRegisterPopup(this);
                break;
        }
        PopupManager.instance.TellState(id, name);
    }

    protected virtual void OnStateExit(string name) { }

    /// <summary>Called when another popup opens on top of this one.</summary>
    /// <param name="anim">If true, this popup fades out. Otherwise it stays visible behind the other one.</param>
    public virtual void SoftClose(bool anim = true)
    {
        if (!anim || IsLeaving)
            return;
        isSoftClose = true;
        FadeOff();
    }

    /// <summary>
    /// Called when another popup has closed. Fades this popup in again if it was covered by the other one.
    /// </summary>
    public virtual void SoftOpen(bool anim = true)
    {
        if (!anim || IsLeaving || !isSoftClose)
            return;
        isSoftClose = false;
        if (!destoyOnSoftShow)
        {
            FadeOn();
            return;
        }
        PopupManager.instance.EndRegisterPopup(this);
        ByeBye();
    }

    /// <summary>
    /// True if the popup is already closing. In that case it must not fade in again, because it would then stay open
    /// for ever.
    /// </summary>
    internal bool IsLeaving => state is EXITING or EXITED;

    protected virtual void FadeOff()
    {
        Tweens.Kill(fadeGroup);
        FadeTo(0);
        cg.Interactable = false;
    }

    protected virtual void FadeOn()
    {
        Tweens.Kill(fadeGroup);
        if (state == ENTERING)
        {
            // This popup was covered before it had finished opening, so it opens now.
            DoEnter();
            return;
        }
        FadeTo(1);
        cg.Interactable = true;
    }

    Tween FadeTo(float opacity) =>
        Tweens
            .To(fadeGroup, () => fadeGroup.Opacity, value => fadeGroup.Opacity = value, opacity, FadeSeconds)
            .InRealTime();
}
