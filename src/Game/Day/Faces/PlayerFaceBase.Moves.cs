namespace Kettlorum.Game.Day;

/// <summary>How the cook walks, turns and passes the time.</summary>
public abstract partial class PlayerFaceBase
{
    const float BoredSeconds = 6;
    const int Fidgets = 4;

    /// <summary>The directions in the order of a full turn, beginning with one that faces the player.</summary>
    static readonly Vector2[] directions = [new(1, 0), new(0, -1), new(-1, 0), new(0, 1)];

    /// <summary>
    /// The direction on the floor. On the screen, (1,0) is the lower right, (0,-1) the lower left, (-1,0) the upper
    /// left and (0,1) the upper right.
    /// </summary>
    public Vector2 direction = new(1, 0);

    /// <summary>The number of dishes that the cook carries.</summary>
    public int carry_qua;

    /// <summary>Seconds since the cook last did anything. Only counted while the cook's hands are empty.</summary>
    public float t_idle;

    /// <summary>The animation state that was entered last.</summary>
    public string state = "";

    /// <summary>The animation state that was left last.</summary>
    public string state_exit = "";

    public virtual float Speed
    {
        get;
        set
        {
            field = value;
            Set("walkSpeed", Math.Min(value + .7f, 3));
        }
    } = 1;

    public virtual void Walk(Vector2 dir)
    {
        direction = dir;
        Set("isWalk", 1);
        UpdateDirection();
    }

    public void Stop(Vector2 dir)
    {
        direction = dir;
        Stop();
        UpdateDirection();
    }

    public void Stop()
    {
        Set("isWalk", 0);
        CancelIdle();
    }

    public void CancelIdle()
    {
        SetProp("idle", 0);
        t_idle = 0;
    }

    /// <summary>
    /// Shows the body for the current direction, and scales the other body to 0. For directions along
    /// Y, the body is mirrored.
    /// </summary>
    public virtual void UpdateDirection()
    {
        if (!useBack)
            return;
        if (ani_front is null || ani_back is null)
        {
            Tracking.Log(
                $"ani_front = {ani_front is null} | ani_back = {ani_back is null} | outfitid = {outfit_id} | poolid = {pool_id}"
            );
            return;
        }
        if (direction.X == 1)
            Turn(ani_front, ani_back, isMirrored: false);
        else if (direction.X == -1)
            Turn(ani_back, ani_front, isMirrored: false);
        else if (direction.Y == 1)
            Turn(ani_back, ani_front, isMirrored: true);
        else if (direction.Y == -1)
            Turn(ani_front, ani_back, isMirrored: true);
    }

    public void RotateRight() => Rotate(1);

    public void RotateLeft() => Rotate(directions.Length - 1);

    void Rotate(int quarterTurns)
    {
        direction = directions[(Array.IndexOf(directions, direction) + quarterTurns) % directions.Length];
        UpdateDirection();
    }

    static void Turn(Animator shown, Animator hidden, bool isMirrored)
    {
        shown.Object.Scale = new(isMirrored ? -1 : 1, 1);
        hidden.Object.Scale = Vector2.Zero;
    }

    protected override void Step()
    {
        if (!body_created)
            return;
        trail?.Position = Object.Position;
        if (state != "stop")
            return;
        t_idle += Time.Delta;
        if (t_idle <= BoredSeconds)
            return;
        t_idle = 0;
        FaceUs();
        SetProp("idle", Chance.Shared.Next(1, Fidgets + 1));
    }

    public void OnEnterState(string name, Animator animator, StateInfo stateInfo)
    {
        state = name;
        if (name == "stop" && animator.Object.Scale != Vector2.Zero)
            CancelIdle();
    }

    public void OnExitState(string name, Animator animator, StateInfo stateInfo)
    {
        if (name == state_exit)
            return;
        state_exit = name;
        if (name == "stop")
            t_idle = 0;
    }

    public void SetProp(string name, bool value) { }

    /// <summary>Sets an animation parameter, or starts a gesture. Names that aren't listed here are ignored.</summary>
    public void SetProp(string name, int value)
    {
        switch (name)
        {
            case "isWrong":
                Fire("isWrong");
                break;
            case "victoryPose":
                FaceUs();
                ani_front?.Set("victoryPose", value);
                ani_front?.Fire("victoryPoseReset");
                break;
            case "losePose":
                FaceUs();
                ani_front?.Set("losePose", value);
                break;
            case "sprint":
            case "idle":
                Set(name, value);
                break;
            case "carry_qua":
                carry_qua = value;
                Set("q", value);
                break;
            case "skill-Upgrade":
                ani_front?.Play("Skill_upgrades");
                break;
            case "LetsDoIt":
                FaceUs();
                ani_front?.Set("null", value);
                ani_front?.Fire("DoIt");
                break;
            case "greet":
                FaceUs();
                ani_front?.Fire("isGreet");
                break;
        }
    }

    /// <summary>Turns the cook to face the player, for gestures that are meant to be seen.</summary>
    void FaceUs()
    {
        if (direction.X != -1 && direction.Y != 1)
            return;
        direction = direction.Y == 1 ? new(1, 0) : new(0, -1);
        UpdateDirection();
    }

    private protected void Set(string parameter, float value)
    {
        ani_front?.Set(parameter, value);
        ani_back?.Set(parameter, value);
    }

    private protected void Fire(string trigger)
    {
        ani_front?.Fire(trigger);
        ani_back?.Fire(trigger);
    }
}
