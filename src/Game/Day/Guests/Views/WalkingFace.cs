namespace Kettlorum.Game.Day;

/// <summary>The view of a guest who walks and stands, and who fidgets now and then during a long wait.</summary>
public abstract class WalkingFace : Component, IObjectFace, HandledBehaviour.IHandlerBehaviour
{
    const int Variations = 4;

    GuestBody? body;

    /// <summary>The suit that the guest wears. Null before <see cref="Dress"/>.</summary>
    SuitsCustomerManager.SuitDTO? suit;

    /// <summary>The animation state that was entered last.</summary>
    string state = "";

    /// <summary>The animation state that was left last.</summary>
    string state_exit = "";

    Vector2 direction = new(1, 0);

    /// <summary>How long the guest has been standing still, in seconds.</summary>
    float t_idle;

    /// <summary>The guest fidgets after standing still for this many seconds.</summary>
    float trigger_idle = 12;

    public abstract void Init(string pool_id);

    /// <summary>Dresses the guest in a random suit, in place of the current one.</summary>
    protected void Dress(int patience)
    {
        ReturnSuit();
        body?.Destroy();
        suit = SuitsCustomerManager.instance.PickSuitFromFace(patience);
        body = GuestBody.Build(Object, suit);
        body.Face(direction);
    }

    /// <summary>Gives the suit back to <see cref="SuitsCustomerManager"/>, so that another guest can wear it.</summary>
    void ReturnSuit()
    {
        if (suit is not null && SuitsCustomerManager.Exists)
            SuitsCustomerManager.instance.CustomerExit(suit.name);
    }

    protected override void Destroyed() => ReturnSuit();

    public float Speed
    {
        get;
        set
        {
            field = value;
            body?.Set("walkSpeed", 2 * value);
        }
    } = 1;

    public void Walk(Vector2 dir)
    {
        body?.Set("isWalk", true);
        Face(dir);
    }

    public void Stop(Vector2 dir)
    {
        Stop();
        Face(dir);
    }

    public void Stop()
    {
        body?.Set("isWalk", false);
        CancelIdle();
    }

    void Face(Vector2 dir) => body?.Face(direction = dir);

    public virtual void SetProp(string name, bool value)
    {
        switch (name)
        {
            case "is_pay_ticket":
                body?.Set("isPay", value);
                break;
            case "is_order_wrong" when state != "wrong":
                body?.Fire("isWrong");
                break;
            case "is_rage":
                body?.Fire("isRage");
                break;
            case "is_order_complete":
                body?.Fire("isComplete");
                break;
            case "is_exit":
                body?.Fire("isExit");
                break;
        }
    }

    /// <param name="name">
    /// Either "idle", with the number of a fidget as its value and 0 for none, or "mood", with a
    /// <see cref="GuestMood"/> as its value.
    /// </param>
    public void SetProp(string name, int value)
    {
        if (name is "idle" or "mood")
            body?.Set(name, value);
    }

    protected void Greet() => body?.Fire("isArrive");

    protected override void Step()
    {
        if (state != "stop" || (t_idle += Time.Delta) <= trigger_idle)
            return;
        t_idle = 0;
        trigger_idle = Chance.Shared.NextFloat(8, 16);
        SetProp("idle", Chance.Shared.Next(1, Variations + 1));
    }

    void CancelIdle()
    {
        SetProp("idle", 0);
        t_idle = 0;
    }

    public void OnEnterState(string name, Animator animator, StateInfo stateInfo)
    {
        if (name == state)
            return;
        state = name;
        // The hidden body plays the same animations, but only the visible one may report them.
        if (animator.Object.Scale == default)
            return;
        if (name == "stop")
            CancelIdle();
        Entered(name);
    }

    /// <summary>Called when the visible body enters an animation state.</summary>
    protected virtual void Entered(string name) { }

    public void OnExitState(string name, Animator animator, StateInfo stateInfo)
    {
        if (name == state_exit)
            return;
        state_exit = name;
        if (name == "stop")
            t_idle = 0;
    }
}
