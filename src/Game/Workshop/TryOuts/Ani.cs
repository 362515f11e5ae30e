namespace Kettlorum.Game.Workshop;

/// <summary>
/// Plays a list of animations one after another, each for a number of loops. The last one never ends.
/// </summary>
public sealed class Ani : Component
{
    /// <param name="state">"run", "victory", "wait", "walk", "idle", "lose" or "greet".</param>
    /// <param name="loop">How many loops to play before the next animation starts.</param>
    /// <param name="n_victory">The number of the dance, if the state is "victory".</param>
    public sealed record setAnim(string state, float loop, float n_victory = 0);

    public List<setAnim> ani_admin = [];

    /// <summary>The index of the current animation. Can be set in advance to skip the first ones.</summary>
    public int currentID;

    public string currentState = "";

    /// <summary>The number of the idle animation for the state "wait".</summary>
    public float n_wait;

    public float speed_run = 1;

    Animator anim = null!;

    protected override void Started()
    {
        anim = Object.GetRequired<Animator>();
        currentState = ani_admin[currentID].state;
        Begin(currentState);
    }

    protected override void Step()
    {
        if (currentID >= ani_admin.Count - 1 || anim.State().LoopsPlayed <= ani_admin[currentID].loop)
            return;
        End(currentState);
        currentState = ani_admin[++currentID].state;
        Begin(currentState);
    }

    void End(string state)
    {
        switch (state)
        {
            case "run":
                anim.Set("isWalk", false);
                anim.Set("sprint", 0);
                MyLogger.Log("okey");
                break;
            case "victory":
                anim.Play("Stop");
                anim.Set("victoryPose", 0);
                break;
            case "wait":
                anim.Set("idle", 0);
                anim.Set("q", 0);
                break;
            case "walk":
                anim.Set("isWalk", false);
                break;
            case "lose":
                anim.Set("losePose", 0);
                break;
        }
    }

    void Begin(string state)
    {
        switch (state)
        {
            case "run":
                anim.Set("isWalk", true);
                anim.Set("sprint", speed_run);
                break;
            case "victory":
                anim.Set("victoryPose", ani_admin[currentID].n_victory);
                break;
            case "wait":
                anim.Set("idle", n_wait);
                anim.Set("q", 0);
                break;
            case "walk":
                anim.Set("isWalk", true);
                break;
            case "idle":
                anim.Set("victoryPose", 0);
                anim.Play("Stop");
                break;
            case "lose":
                anim.Set("losePose", 1);
                break;
            case "greet":
                anim.Fire("isGreet");
                break;
            default:
                MyLogger.Log("nohayxd");
                break;
        }
    }
}

/// <summary>Shows the next mood of a guest with each press, and after the last mood the first one again.</summary>
public sealed class ani_custos : Component
{
    /// <summary>The index of the current mood.</summary>
    public int xd;

    public int max = 5;

    protected override void Step()
    {
        if (!Pointer.WasPressed)
            return;
        xd = xd >= max ? 0 : xd + 1;
        Object.GetRequired<Animator>().Set("state", xd);
    }
}

/// <summary>Sets the speed of all animators on the object and its children.</summary>
public sealed class AnimationSettings : Component
{
    public float ini_speed = 1;

    protected override void Created()
    {
        foreach (var moving in Object.All<Animator>(evenInactive: false))
            moving.Speed = ini_speed;
    }
}

/// <summary>Makes a star flash and another object pulse with each press.</summary>
public sealed class LOL : Component
{
    const float TurnSeconds = 3;

    public required SceneObject img_flash;
    public required UiEffectBlob blob;

    Sequence? s2;

    protected override void Started()
    {
        Tweens.Kill(img_flash);
        img_flash.Scale = default;
        Tweens
            .To(this, static () => 0, turn => img_flash.Rotation = turn, 360, TurnSeconds)
            .WithEase(Ease.Linear)
            .Loop();
    }

    protected override void Step()
    {
        if (!Pointer.WasPressed)
            return;
        s2?.Kill();
        img_flash.Scale = default;
        s2 = Tweens
            .Sequence(this)
            .Append(img_flash.ScaleTo(.5f, .5f).WithEase(Ease.OutBack))
            .AppendPause(.5f)
            .Append(img_flash.ScaleTo(0, .3f));
        blob.PulseBlob();
    }
}
