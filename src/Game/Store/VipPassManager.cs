namespace Kettlorum.Game;

/// <summary>Thirty days of comfort.</summary>
public sealed class VipPassManager : OnePerGame<VipPassManager>
{
    const int duration = 2592000;

    readonly Moment bought = new("%%LAST_SHOW_VIPPASS%%");

    /// <summary>When it was bought last.</summary>
    public int last_show { get => bought.Start; set => bought.Start = value; }

    /// <summary>May still be offered without being asked for.</summary>
    public bool autoShowVipPass;

    /// <summary>It has run out, and the player has not been told yet.</summary>
    public bool autoShowLostVipPass;

    /// <summary>It has begun or ended.</summary>
    public static event Action? onChangeState { add { } remove { } }

    public bool IsActive => bought.Elapsed <= duration;
}
