namespace Kettlorum.Game.Day;

/// <summary>What is seen of a guest who walks, stands, and does something now and then when he has to stand for long.</summary>
public abstract class WalkingFace : Component, IObjectFace, HandledBehaviour.IHandlerBehaviour
{
    const int Variations = 4;

    GuestBody? body;

    /// <summary>What he wears. Null before he is dressed.</summary>
    SuitsCustomerManager.SuitDTO? suit;

    /// <summary>What was begun and ended last.</summary>
    string state = "";
    string state_exit = "";

    Vector2 direction = new(1, 0);

    /// <summary>How long he has been standing, and when he gets bored.</summary>
    float t_idle;
    float trigger_idle = 12;

    public abstract void Init(string pool_id);

    /// <summary>Puts on a suit, in place of another.</summary>
    protected void Dress(int patience)
    {
        ReturnSuit();
        body?.Destroy();
        suit = SuitsCustomerManager.instance.PickSuitFromFace(patience);
        body = GuestBody.Build(Object, suit);
        body.Face(direction);
    }

    /// <summary>Somebody else may look like him now.</summary>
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

    /// <param name="name">"idle", something to pass the time with, or "mood", a <see cref="GuestMood"/>.</param>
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
        (t_idle, trigger_idle) = (0, Chance.Shared.NextFloat(8, 16));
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
        // The body that is turned away plays along, and must not tell everything twice.
        if (animator.Object.Scale == default)
            return;
        if (name == "stop")
            CancelIdle();
        Entered(name);
    }

    /// <summary>The body that is seen begins something.</summary>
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
