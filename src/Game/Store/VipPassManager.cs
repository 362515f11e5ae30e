namespace Kettlorum.Game;

/// <summary>Thirty days of comfort.</summary>
public sealed class VipPassManager : OnePerGame<VipPassManager>
{
    const int duration = 2592000;

    /// <summary>When it was bought last; 0 for never.</summary>
    public int last_show;

    /// <summary>May still be offered without being asked for.</summary>
    public bool autoShowVipPass;

    /// <summary>It has run out, and the player has not been told yet.</summary>
    public bool autoShowLostVipPass;

    /// <summary>It has begun or ended.</summary>
    public static event Action? onChangeState { add { } remove { } }

    public bool IsActive
    {
        get
        {
            // Who sets his clock back has thirty days once more, and not until that time comes again.
            last_show = Math.Min(last_show, RealTimer.instance.CurrTime);
            return RealTimer.instance.CurrTime - last_show <= duration;
        }
    }
}
