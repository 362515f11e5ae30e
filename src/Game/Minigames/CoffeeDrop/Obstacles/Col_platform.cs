namespace Kettlorum.Game.Minigames;

/// <summary>Crumbles under a chip, and comes back after a while.</summary>
public sealed class Col_platform : Component
{
    internal const string Tag = "col_platform";

    const float CrumbleAfter = .2f;
    const float BackAfter = 5;

    /// <summary>Decides whose turn it is. One that belongs to none never crumbles.</summary>
    Appear_platform_col? Apc;

    protected override void Started()
    {
        Apc = Object.Above<Appear_platform_col>();
        Object.Need<Collider>().Met += OnMet;
    }

    void OnMet(Collider other)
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

/// <summary>Platforms of which only one crumbles at a time.</summary>
public sealed class Appear_platform_col : Component
{
    const float LockSeconds = 5.19f;

    /// <summary>One of them is about to crumble, or has.</summary>
    public bool activate;

    /// <summary>For how long.</summary>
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
