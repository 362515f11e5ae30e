namespace Kettlorum.Game;

/// <summary>What is seen of a guest on a couch.</summary>
public sealed partial class CustomerWifiFace2 : Component, IObjectFace, HandledBehaviour.IHandlerBehaviour
{
    public float Speed { get; set; } = 1;
    public void Init(string pool_id) { }
    public void Walk(Vector2 dir) { }
    public void Stop() { }
    public void Stop(Vector2 dir) { }
    public void SetProp(string name, bool value) { }
    public void SetProp(string name, int value) { }
    public void OnEnterState(string name, Animator animator, StateInfo stateInfo) { }
    public void OnExitState(string name, Animator animator, StateInfo stateInfo) { }

    /// <summary>He sits down.</summary>
    public void DoWifiIntro() { }
}
