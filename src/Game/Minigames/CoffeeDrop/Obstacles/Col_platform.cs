namespace Kettlorum.Game.Minigames;

/// <summary>A platform that crumbles under a chip and comes back after a while.</summary>
public sealed class Col_platform : Component
{
    internal const string Tag = "col_platform";

    const float CrumbleAfter = .2f;
    const float BackAfter = 5;

    /// <summary>
    /// The group that decides whether the platform may crumble. A platform without a group never does.
    /// </summary>
    Appear_platform_col? Apc;

    protected override void Started()
    {
        Apc = Object.GetInParents<Appear_platform_col>();
        Object.GetRequired<Collider>().CollisionStarted += OnCollision;
    }

    void OnCollision(Collider other)
    {
        if (other.Object.Tag == Tag || Apc is not { activate: false })
            return;
        Apc.activate = true;
        After(CrumbleAfter, Desactivate);
    }

    public void Desactivate()
    {
        Object.SetSolid(false);
        After(BackAfter, Activate);
    }

    public void Activate() => Object.SetSolid(true);
}

/// <summary>A group of platforms, of which only one crumbles at a time.</summary>
public sealed class Appear_platform_col : Component
{
    const float LockSeconds = 5.19f;

    /// <summary>True while one of the platforms is crumbling or gone.</summary>
    public bool activate;

    /// <summary>Seconds for which <see cref="activate"/> has been true.</summary>
    float restart;

    protected override void Step()
    {
        if (activate && (restart += Time.Delta) > LockSeconds)
        {
            activate = false;
            restart = 0;
        }
    }
}
