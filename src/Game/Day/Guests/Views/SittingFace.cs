namespace Kettlorum.Game.Day;

/// <summary>The view of a guest on a couch, who is either content or angry and moves now and then.</summary>
public abstract class SittingFace : Component, IObjectFace, HandledBehaviour.IHandlerBehaviour
{
    Animator? ani_front;

    /// <summary>The suit that the guest wears. Null before <see cref="Init"/>.</summary>
    SuitsCustomerManager.SuitDTO? suit;

    public float Speed { get; set; } = 1;

    public virtual void Init(string pool_id)
    {
        ani_front?.Object.Destroy();
        Undress();
        suit = SuitsCustomerManager.instance.PickSuitWifiFromFace(0);
        ani_front = Object.AddChild("front", suit.fab_front).GetRequired<Animator>();
    }

    protected override void Destroyed() => Undress();

    /// <summary>Gives the suit back to <see cref="SuitsCustomerManager"/>, so that another guest can wear it.</summary>
    void Undress()
    {
        if (suit is not null)
            SuitsCustomerManager.SitterExit(suit);
    }

    public void Walk(Vector2 dir) { }

    public void Stop() { }

    public void Stop(Vector2 dir) { }

    public virtual void SetProp(string name, bool value)
    {
        if (name != "is_angry")
            return;
        ani_front?.Set("isAngry", value);
        ani_front?.Get<Puppet>()?.Mood = value ? GuestMood.Furious.Name() : null;
    }

    public void SetProp(string name, int value) { }

    public void OnEnterState(string name, Animator animator, StateInfo stateInfo)
    {
        var seconds = Chance.Shared.NextFloat(.5f, 2) + stateInfo.Length;
        if (name == "normal")
            After(seconds, LoopNormal);
        else if (name == "angry")
            After(seconds, LoopAngry);
    }

    public void OnExitState(string name, Animator animator, StateInfo stateInfo)
    {
        if (name is "normal" or "angry")
            CancelCalls();
    }

    void LoopNormal() => ani_front?.Fire("isNormalLoop");

    void LoopAngry() => ani_front?.Fire("isAngryLoop");
}

/// <summary>A guest on a couch who is only part of the scenery.</summary>
public sealed class CustomerMapWifiFace : SittingFace
{
    protected override void Created() => Init("");
}
